// Only for builds with the address sanitizer.
#ifdef __SANITIZE_ADDRESS__

// The software renderer keeps about a hundred bytes for ever.
extern "C" const char* __lsan_default_suppressions() { return "leak:swrast_dri.so\n"; }

// It can be told by its name only while it is loaded, so libraries stay.
extern "C" int dlclose(void*) { return 0; }

#endif

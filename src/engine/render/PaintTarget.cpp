#include "engine/render/PaintTarget.h"

#include <epoxy/gl.h>

namespace Engine {

PaintTarget::~PaintTarget() {
    for (const Frame& frame : {plain, deep}) {
        glDeleteFramebuffers(1, &frame.id);
        glDeleteRenderbuffers(1, &frame.depth);
    }
}

void PaintTarget::Use(bool hasDepth) {
    Frame& frame = hasDepth ? deep : plain;
    if (frame.id || !texture) return glBindFramebuffer(GL_FRAMEBUFFER, frame.id);
    texture->AllowHalvings(0);
    const unsigned handle = texture->Handle();
    glGenFramebuffers(1, &frame.id);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.id);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    if (!hasDepth) return;
    glGenRenderbuffers(1, &frame.depth);
    glBindRenderbuffer(GL_RENDERBUFFER, frame.depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, Width(), Height());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, frame.depth);
}

Image PaintTarget::Read() {
    Image image = Image::Blank(Width(), Height());
    Use();
    glReadPixels(0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    return image;
}

}  // namespace Engine

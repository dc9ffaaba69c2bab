#include <gtest/gtest.h>

#include "apphost/Errors.h"
#include "apphost/interop/AndroidJni.h"
#include "apphost/interop/PInvoke.h"
#include "apphost/io/Base64.h"
#include "apphost/pipeline/Pipeline.h"
#include "apphost/serialization/Serializers.h"
#include "apphost/utilities/CompositeDisposable.h"
#include "apphost/utilities/ExtendedVersion.h"
#include "apphost/utilities/PlatformSplash.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "engine/base/Log.h"

using namespace Modules::Vantor;
using Engine::Log;
using Engine::LogType;

namespace Fixture {

struct Look {
    Engine::Color color{0.25f, 0.5f, 0.75f, 1};
    std::vector<int> sizes{1, 2};
    uint64_t seed = 0;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(color, sizes, seed); }
};

}  // namespace Fixture

namespace {

using Fixture::Look;

std::string ErrorOf(const std::function<void()>& work) {
    try {
        work();
    } catch (...) {
        return DescribeError(std::current_exception());
    }
    return {};
}

}  // namespace

TEST(Serializers, WriteWhatTheyRead) {
    Look look;
    look.sizes = {3};
    look.seed = 18446744073709551615u;
    const Serialization::ValueView view(std::as_const(look));
    const Serialization::JsonkitJsonSerializer json;
    const Serialization::JsonkitBsonSerializer bson;
    EXPECT_EQ(json.Serialize(view),
              R"({"color":{"a":1,"r":0.25,"g":0.5,"b":0.75},"sizes":[3],"seed":18446744073709551615})");
    const std::string base64 = bson.Serialize(view);
    EXPECT_EQ(base64.find_first_not_of(Io::Base64::Base64CharSet::EncodeLookup), base64.find('='));
    EXPECT_EQ(Serialization::Deserialize<Look>(bson, base64)->sizes, look.sizes);
    for (const Serialization::IStreamSerializer* serializer :
         {static_cast<const Serialization::IStreamSerializer*>(&json),
          static_cast<const Serialization::IStreamSerializer*>(&bson)}) {
        Io::MemoryStream stream;
        serializer->Serialize(stream, view);
        EXPECT_TRUE(stream.IsClosed());
        Io::MemoryStream again(stream.Bytes() + " and more");
        const auto read = Serialization::Deserialize<Look>(*serializer, again);
        EXPECT_EQ(read->sizes, look.sizes);
        EXPECT_EQ(read->seed, look.seed);
        EXPECT_TRUE(again.IsClosed());
    }
}

TEST(Serializers, RefuseWhatDoesNotFit) {
    const Serialization::JsonkitJsonSerializer json;
    const auto colorOf = [&json](const char* text) {
        Look look;
        json.Deserialize(text, Serialization::ValueView(look));
        return look.color;
    };
    EXPECT_EQ(colorOf(R"({"color":{"r":1,"g":0,"x":5,"b":0,"a":0.5}})"), Engine::Color(1, 0, 0, 0.5f));
    EXPECT_EQ(colorOf(R"({"color":null})"), Engine::Color(0, 0, 0, 0));
    for (const char* text : {R"({"color":{"r":1,"g":0,"b":0}})", R"({"color":{"R":1,"g":0,"b":0,"a":1}})",
                             R"({"color":"#ff0000"})", R"({"sizes":["a"]})", "{} more", "{", ""})
        EXPECT_NE(ErrorOf([&] { colorOf(text); }), "") << text;
    EXPECT_FALSE(Serialization::Deserialize<Look>(json, "null"));
}

TEST(Serializers, AskTheConvertersFirst) {
    using namespace Serialization;
    using namespace JsonkitJson;
    const JsonkitJsonSerializer json;
    EXPECT_EQ(Deserialize<Color32>(json, R"({"a":4,"r":255,"b":3,"g":2,"x":0})"), (Color32{255, 2, 3, 4}));
    EXPECT_EQ(Deserialize<Engine::Color>(json, "null"), Engine::Color(0, 0, 0, 0));
    for (const char* text :
         {R"({"r":256,"g":0,"b":0,"a":0})", R"({"r":1,"g":0,"b":0})", R"({"r":null,"g":0,"b":0,"a":0})", "7"})
        EXPECT_NE(ErrorOf([&] { Deserialize<Color32>(json, text); }), "") << text;

    const auto some = std::make_shared<const VectorConverter>(true, false, true);
    const JsonkitJsonSerializer vectors(std::make_shared<JsonSerializerSettings>(JsonSerializerSettings{{some}}));
    EXPECT_EQ(vectors.Serialize(ValueView(Vector4{1, 2, 3, 4})), R"({"x":1,"y":2,"z":3,"w":4})");
    EXPECT_EQ(Deserialize<Engine::Vector2>(vectors, "null"), Engine::Vector2());
    EXPECT_NE(ErrorOf([&] { Deserialize<Engine::Vector2>(vectors, R"({"x":1})"); }), "");
    EXPECT_FALSE(some->CanConvert(typeid(Engine::Vector3)));
    EXPECT_EQ(some->WriteJson(ValueView(Engine::Vector3(1, 2, 3))), R"({"x":1,"y":2,"z":3})");
    EXPECT_EQ(some->WriteJson(ValueView(Engine::Color())), "null");
}

TEST(Base64, CompletesGroupsThatWereFlushedEarly) {
    using namespace Io::Base64;
    Io::MemoryStream text;
    Base64Stream stream(text, Base64StreamMode::Encode);
    struct {
        const char *more, *expected;
    } steps[] = {{"a", "YQ=="}, {"b", "YWI="}, {"c", "YWJj"}, {"d", "YWJjZA=="}};
    for (const auto& step : steps) {
        stream.WriteText(step.more);
        stream.Flush();
        EXPECT_EQ(text.Bytes(), step.expected);
    }
    EXPECT_THROW(stream.ReadByte(), NotSupported);
    EXPECT_EQ(FromBase64("YWJj"), "abc");
    EXPECT_EQ(FromBase64("YQ=="), "a");
    EXPECT_EQ(FromBase64(""), "");
    EXPECT_EQ(ErrorOf([] { FromBase64("YW"); }), "Unexpected end of stream.");
    for (const char* bad : {"YW\nj", "YW j", "YW-j", "====", "Y==="})
        EXPECT_EQ(ErrorOf([=] { FromBase64(bad); }), "Non-valid character in base64") << bad;
}

TEST(ExtendedVersion, ComparesNumbersThenTheirText) {
    struct {
        const char *a, *b;
        int order;
    } cases[] = {{"1.2.3", "1.2.3", 0}, {"1.2", "1.2.0", -1}, {"2", "1.9.9", 1},
                 {"1.01", "1.1", -1},   {"01", "1", -1},      {"1.10", "1.9", 1}};
    for (const auto& one : cases) {
        const ExtendedVersion a(one.a), b(one.b);
        EXPECT_EQ(a.CompareTo(b), one.order) << one.a;
        EXPECT_EQ(b.CompareTo(a), -one.order) << one.a;
        EXPECT_EQ(a == b, one.order == 0) << one.a;
    }
    EXPECT_EQ(ExtendedVersion(" 1.02").ToString(), " 1.02");
    EXPECT_EQ(ExtendedVersion("1.02").Clone().ToString(), "1.2");
    EXPECT_EQ(ErrorOf([] { ExtendedVersion("1..2"); }), "Can't parse version !");
    EXPECT_EQ(ErrorOf([] { ExtendedVersion("1.x"); }), "Can't parse version x!");
    EXPECT_THROW(ExtendedVersion("1.-2"), std::out_of_range);
    EXPECT_THROW(ExtendedVersion(" "), std::invalid_argument);
}

TEST(TypeNameHelper, NamesTypesReadably) {
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName<Look>(), "Fixture.Look");
    EXPECT_EQ((TypeNameHelper::GetTypeDisplayName<std::pair<std::string, std::vector<uint8_t>>>()),
              "std.pair<string, std.vector<byte>>");
    EXPECT_EQ(TypeNameHelper::GetTypeDisplayName(typeid(std::vector<Look>), false), "vector<Look>");
}

TEST(PlatformSplash, DescribesItself) {
    using namespace Utilities;
    using enum PlatformSplashOrientation;
    EXPECT_EQ(PlatformSplash("", "Phone", 1080, 1920, 0, Portrait).ToString(), "Phone (1080x1920, Portrait)");
    EXPECT_EQ(PlatformSplash("", "Phone", 0, Landscape).ToString(), "Phone (Landscape)");
    EXPECT_EQ(PlatformSplash("", "", 10, 20, 0).ToString(), "(10x20)");
}

TEST(CompositeDisposable, DisposesInOrderAndIsDone) {
    struct Item : IDisposable {
        Item(std::string& log, char name) : log(log), name(name) {}
        void Dispose() override { log += name; }
        std::string& log;
        char name;
    };
    std::string log;
    const auto first = std::make_shared<Item>(log, 'a');
    CompositeDisposable all{first, nullptr};
    all.Add(std::make_shared<Item>(log, 'b'));
    all.Add(nullptr);
    EXPECT_EQ(all.Count(), 3);
    all.Dispose();
    all.Dispose();
    EXPECT_EQ(log, "ab");
    EXPECT_THROW(all.Add(first), ObjectDisposed);
}

TEST(Interop, BringsJavaReportsToTheirCallbacks) {
    using namespace InteropServices;
    std::string heard;
    AndroidJni::BooleanCallbackWrapper flag([&heard](bool value) { heard += value ? "yes" : "no"; });
    EXPECT_EQ(flag.InterfaceName(), "org.vantor.foundation.callbacks.KilnBooleanCallback");
    flag.Invoke("onComplete", true);
    AndroidJni::VoidCallbackWrapper done("other", [&heard] { heard += " done"; });
    done.Invoke("onComplete", {});
    AndroidJni::VoidCallbackWrapper(nullptr).Invoke("onComplete", {});
    AndroidJni::JsonCallbackWrapper<Look> look(
        [&heard](std::optional<Look> value) { heard += value ? " " + std::to_string(value->sizes.size()) : " none"; });
    look.onComplete("{}");
    look.onComplete("null");
    EXPECT_EQ(heard, "yes done 2 none");
}

TEST(Interop, FreesATransientWrapperAfterItsOneReport) {
    using namespace InteropServices::PInvoke;
    for (const bool isTransient : {true, false}) {
        int sum = 0;
        const auto wrapper = std::make_shared<Int32CallbackWrapper>(
            [&sum](int32_t value) { sum += value; },
            isTransient ? CallbackWrapperOptions::Transient : CallbackWrapperOptions::None);
        const Int32Callback native = wrapper;
        EXPECT_EQ(Int32Callback(wrapper).ptr, native.ptr);
        native.callback(native.ptr, 1);
        native.callback(native.ptr, 2);
        EXPECT_EQ(sum, isTransient ? 1 : 3);
        wrapper->Dispose();
        native.callback(native.ptr, 4);
        EXPECT_EQ(sum, isTransient ? 1 : 3);
        EXPECT_EQ(wrapper.use_count(), 1);
    }
    BooleanCallbackWrapperBase::Invoke(0, true);
    bool isNone = false;
    const StringCallback look =
        std::make_shared<JsonCallbackWrapper<Look>>([&isNone](std::optional<Look> value) { isNone = !value; });
    look.callback(look.ptr, nullptr);
    EXPECT_TRUE(isNone);
    EXPECT_EQ(ErrorOf([] { Int32Callback(std::shared_ptr<Int32CallbackWrapper>()); }), "wrapper");
}

namespace {

using namespace Modules::Vantor::Pipeline;

struct Text : IPipelineContext {
    std::string text;
};

struct Step : IPipelineTask<Text> {
    Step(char name, PipelineTaskRunCase runCase, bool fails = false) : name(name), runCase(runCase), fails(fails) {}
    PipelineTaskRunCase RunCase() const override { return runCase; }
    PipelineTaskStatus Status() const override { return {}; }
    void Prepare(IPipeline<>& pipeline) override { EXPECT_EQ(pipeline.Status(), PipelineStatus::Running); }
    Task<PipelineTaskStatus> ExecuteAsync(IPipeline<>&, Text& context) override {
        context.text += name;
        if (fails) throw std::runtime_error("step");
        return wait ? *wait : Task<PipelineTaskStatus>::FromResult(PipelineTaskStatus::Succeeded);
    }
    char name;
    PipelineTaskRunCase runCase;
    bool fails;
    std::optional<Task<PipelineTaskStatus>> wait;
};

}  // namespace

TEST(Pipeline, RunsTasksInTheirCases) {
    using enum PipelineTaskRunCase;
    struct {
        bool fails, isCancelled;
        const char* runs;
        PipelineStatus status;
    } cases[] = {{false, false, "ABCD", PipelineStatus::Succeeded},
                 {true, false, "ABD", PipelineStatus::Failed},
                 {false, true, "B", PipelineStatus::Canceled}};
    for (const auto& one : cases) {
        const auto context = std::make_shared<Text>();
        const auto pipeline = PipelineBuilder<Text>::Create(context)
                                  .AddTask(std::make_shared<Step>('A', None, one.fails))
                                  .AddTask(std::make_shared<Step>('B', Always))
                                  .AddTask(std::make_shared<Step>('C', OnSuccess))
                                  .AddTask(std::make_shared<Step>('D', OnFailure))
                                  .Build();
        if (one.isCancelled) pipeline->Cancel();
        EXPECT_EQ(pipeline->ExecuteAsync().GetResult(), one.status);
        EXPECT_EQ(context->text, one.runs);
        EXPECT_EQ(pipeline->Exceptions().errors.size(), one.fails ? 1u : 0u);
        EXPECT_EQ(ErrorOf([&] { pipeline->ExecuteAsync().GetResult(); }),
                  "The pipeline is already awaiting execution.");
    }
}

TEST(Pipeline, ExecutorRunsOneAtATime) {
    const auto executor = std::make_shared<PipelineExecutor>();
    const auto context = std::make_shared<Text>();
    const auto slow = std::make_shared<Step>('1', PipelineTaskRunCase::None);
    slow->wait.emplace();
    const auto first = PipelineBuilder<Text>::Create(context).SetExecutor(executor).AddTask(slow).BuildAndSubmit();
    const auto second = PipelineBuilder<Text>::Create(context)
                            .SetExecutor(executor)
                            .AddTask(std::make_shared<Step>('2', PipelineTaskRunCase::None))
                            .BuildAndSubmit();
    EXPECT_EQ(context->text, "1");
    EXPECT_EQ(second->Status(), PipelineStatus::WaitingToRun);
    EXPECT_EQ(ErrorOf([&] { executor->Add(second); }), "The pipeline is already added to another pipeline executor");
    slow->wait->SetResult(PipelineTaskStatus::Succeeded);
    EXPECT_EQ(context->text, "12");
    EXPECT_EQ(second->Status(), PipelineStatus::Succeeded);
    EXPECT_FALSE(executor->IsRunning());
    EXPECT_EQ(Log::Last(LogType::Info), "Executor: Finished.");
}

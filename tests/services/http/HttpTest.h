#pragma once

#include <fstream>
#include <sstream>

#include "EngineTest.h"
#include "engine/net/TestServer.h"
#include "services/http/HttpPolicies.h"

// Frames go on while a real exchange with a local server takes its time.
class HttpTest : public EngineTest {
protected:
    template <class T>
    static const T& Await(const T& task) {
        for (int i = 0; i < 5000 && !task.IsCompleted(); ++i) {
            usleep(1000);
            Frames(1);
        }
        EXPECT_TRUE(task.IsCompleted());
        return task;
    }
    static std::string Read(const std::string& file) {
        std::ostringstream text;
        text << std::ifstream(file).rdbuf();
        return text.str();
    }
    static bool Contains(const std::string& text, const std::string& part) {
        return text.find(part) != std::string::npos;
    }
};

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Asset.h"

namespace Engine {

// What must hold in authored content and takes more than one object to see, such as a bone that another component's
// skeleton must have. Asked by the build, never by the game. The registration, in the .cpp of the class it is for:
//     static const ContentCheck check([](BoneFollower& follower, ContentCheck::Problems& problems) { ... });
class ContentCheck {
public:
    using Problems = std::vector<std::string>;

    template <class Check>
    explicit ContentCheck(Check check) : ContentCheck(std::function(check)) {}
    template <class T>
    explicit ContentCheck(std::function<void(T&, Problems&)> check) {
        All().push_back([check](Object& object, Problems& problems) {
            if (T* fitting = dynamic_cast<T*>(&object)) check(*fitting, problems);
        });
    }

    // Asks about the asset and, in a template, about every component. Reports each problem with its file and place.
    static void Run(Asset& asset);

private:
    using Check = std::function<void(Object&, Problems&)>;
    static std::vector<Check>& All();
};

}  // namespace Engine

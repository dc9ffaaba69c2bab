#include "engine/render/Triangulation.h"

#include <algorithm>

namespace Engine {

namespace {

// Twice the area of a triangle; positive when it runs counter-clockwise.
float Area(Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - a); }

bool IsLeftOf(Vector2 a, Vector2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; }

bool IsFinite(Vector2 p) { return std::isfinite(p.x) && std::isfinite(p.y); }

}  // namespace

std::span<const uint16_t> Triangulation::Cut(std::span<const Vector2> points) {
    outline = points.first(std::min<size_t>(points.size(), UINT16_MAX));
    triangles.clear();
    TakeCorners();
    if (corners.size() >= 3 && !CutMonotone()) CutEars();
    return triangles;
}

void Triangulation::Emit(size_t a, size_t b, size_t c) {
    triangles.insert(triangles.end(), {corners[a], corners[b], corners[c]});
}

void Triangulation::TakeCorners() {
    corners.clear();
    float area = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        if (!IsFinite(outline[i])) continue;
        if (!corners.empty()) {
            if (Approximately(outline[i], outline[corners.back()])) continue;
            area += Area(outline[corners[0]], outline[corners.back()], outline[i]);
        }
        corners.push_back(static_cast<uint16_t>(i));
    }
    while (corners.size() > 1 && Approximately(outline[corners.back()], outline[corners[0]])) corners.pop_back();
    if (area < 0) std::reverse(corners.begin(), corners.end());
}

bool Triangulation::CutMonotone() {
    const auto isLeft = [this](uint16_t a, uint16_t b) { return IsLeftOf(outline[a], outline[b]); };
    std::rotate(corners.begin(), std::min_element(corners.begin(), corners.end(), isLeft), corners.end());
    const auto rightmost = std::max_element(corners.begin(), corners.end(), isLeft);
    const size_t last = static_cast<size_t>(rightmost - corners.begin());
    // Counter-clockwise the lower side comes first.
    if (!std::is_sorted(corners.begin(), rightmost, isLeft)) return false;
    if (!std::is_sorted(corners.rbegin(), std::make_reverse_iterator(rightmost), isLeft)) return false;

    sweep.clear();
    for (size_t lower = 0, upper = corners.size() - 1; lower < last || upper > last;) {
        const bool isLower = upper == last || (lower < last && isLeft(corners[lower], corners[upper]));
        sweep.push_back(static_cast<uint16_t>(isLower ? lower++ : upper--));
    }
    sweep.push_back(static_cast<uint16_t>(last));

    const auto isLower = [last](size_t corner) { return corner < last; };
    stack.assign(sweep.begin(), sweep.begin() + 2);
    for (size_t i = 2; i < sweep.size(); ++i) {
        const size_t next = sweep[i], previous = sweep[i - 1];
        const bool isStackLower = isLower(previous);
        const auto emit = [&](size_t a, size_t b) { isStackLower ? Emit(a, b, next) : Emit(b, a, next); };
        if (isLower(next) != isStackLower || next == last) {
            for (size_t k = 1; k < stack.size(); ++k) emit(stack[k - 1], stack[k]);
            stack.assign(1, static_cast<uint16_t>(previous));
        } else {
            while (stack.size() > 1) {
                const size_t a = stack[stack.size() - 2], b = stack.back();
                const float area = Area(At(a), At(b), At(next));
                if (isStackLower ? area <= 0 : area >= 0) break;
                emit(a, b);
                stack.pop_back();
            }
        }
        stack.push_back(static_cast<uint16_t>(next));
    }
    return true;
}

bool Triangulation::IsEar(size_t corner) const {
    const size_t from = before[corner], to = after[corner];
    const Vector2 a = At(from), b = At(corner), c = At(to);
    for (size_t other = after[to]; other != from; other = after[other]) {
        const Vector2 p = At(other);
        if (p == a || p == b || p == c) continue;  // outlines may touch themselves in a point
        if (Area(a, b, p) >= 0 && Area(b, c, p) >= 0 && Area(c, a, p) >= 0) return false;
    }
    return true;
}

void Triangulation::CutEars() {
    const size_t count = corners.size();
    before.resize(count);
    after.resize(count);
    for (size_t i = 0; i < count; ++i) {
        before[i] = static_cast<uint16_t>((i + count - 1) % count);
        after[i] = static_cast<uint16_t>((i + 1) % count);
    }
    size_t left = count, misses = 0;
    for (size_t corner = 0; left > 2; corner = after[corner]) {
        const size_t from = before[corner], to = after[corner];
        const float area = Area(At(from), At(corner), At(to));
        const bool isStuck = misses > left;  // the outline crosses itself: cut something, so that it ends
        if (area > 0 ? !isStuck && !IsEar(corner) : area < 0 && !isStuck) {
            ++misses;
            continue;
        }
        if (area > 0) Emit(from, corner, to);
        after[from] = static_cast<uint16_t>(to);
        before[to] = static_cast<uint16_t>(from);
        --left;
        misses = 0;
    }
}

}  // namespace Engine

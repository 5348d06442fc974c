#pragma once

namespace eng {

// How large a component would like its node to be: texts, pictures, groups. Below 0 it doesn't mind. The height is
// asked for when the width stands, since texts wrap.
struct SizeWish {
    virtual float PreferredWidth() const = 0;
    virtual float PreferredHeight() const = 0;

protected:
    ~SizeWish() = default;
};

}  // namespace eng

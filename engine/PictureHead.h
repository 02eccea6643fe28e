// How large a picture is, told by its first bytes, so that a small file which unpacks to a huge picture is known before it does.
#pragma once

#include <string_view>

namespace engine {

struct PictureHead {
    int width = 0, height = 0;  // 0 for what is no PNG, JPEG or BMP
};
PictureHead readPictureHead(std::string_view file);

}  // namespace engine

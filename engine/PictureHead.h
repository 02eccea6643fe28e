// Reads the size of a picture from the start of its file, to recognize a small file with a huge picture before unpacking it.
#pragma once

#include <string_view>

namespace engine {

struct PictureHead {
    int width = 0, height = 0;  // 0 if the file is no valid PNG, JPEG or BMP
};
PictureHead readPictureHead(std::string_view file);

}  // namespace engine

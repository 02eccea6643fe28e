#include "engine/PictureHead.h"

#include <stb/stb_image.h>

namespace engine {

PictureHead readPictureHead(std::string_view file) {
    // Accepts only these formats. For others, the size found here might differ from the one found when unpacking.
    bool known = file.starts_with("\x89PNG") || file.starts_with("\xff\xd8") || file.starts_with("BM");
    PictureHead head;
    int channels = 0;
    if (!known || !stbi_info_from_memory(reinterpret_cast<const stbi_uc*>(file.data()), int(file.size()), &head.width,
                                         &head.height, &channels))
        return {};
    return head;
}

}  // namespace engine

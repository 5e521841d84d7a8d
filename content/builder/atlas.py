"""The game's own texture atlases: one picture with a table of named frames before it."""
import struct

from ink import png_of
from sheets import arrange, trimmed

RECORD = struct.Struct('<hhhffBh64s')


def write_atlas(path, pictures):
    """pictures: frame name -> pixels of the whole, untrimmed frame."""
    names = sorted(pictures)
    parts = {name: trimmed(pictures[name]) for name in names}
    texture, corners = arrange([parts[name][0] for name in names])
    sizes, records = [], b''

    def size_index(size):
        if size not in sizes:
            sizes.append(size)
        return sizes.index(size)

    for name, (x, y) in zip(names, corners):
        part, (left, top) = parts[name]
        height, width = part.shape[:2]
        whole_height, whole_width = pictures[name].shape[:2]
        offset = left + width / 2 - whole_width / 2, whole_height / 2 - top - height / 2
        records += RECORD.pack(x, y, size_index((width, height)), *offset, 0, size_index((whole_width, whole_height)),
                               (name + '.png').encode())
    image = png_of(texture)
    entry = struct.pack('<8s33xhBhi14x', b'3.1', len(sizes), RECORD.size, len(names), len(image))
    entry += struct.pack(f'<{len(sizes)}h', *(w for w, _ in sizes)) + struct.pack(f'<{len(sizes)}h', *(h for _, h in sizes))
    head = struct.pack('<h196x64s16s', 1, path.name.encode(), b'RGBA8888')
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(struct.pack('<4sBBB121x', b'pts', 0, 0x80, 1) + entry + records + head + image)

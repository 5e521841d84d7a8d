"""Sprite sheets: many pictures in one texture, and the description that names them."""
import plistlib

import numpy

from ink import write_png

LIMIT, GAP = 2048, 2


def expand(pattern):
    """'icon_{a,b}_{1..3}' -> every name that it stands for."""
    begin = pattern.find('{')
    if begin < 0:
        return [pattern]
    end = pattern.index('}', begin)
    choices = pattern[begin + 1:end]
    if '..' in choices:
        first, last = choices.split('..')
        options = [str(number) for number in range(int(first), int(last) + 1)]
    else:
        options = choices.split(',')
    return [pattern[:begin] + option + rest for option in options for rest in expand(pattern[end + 1:])]


def _place(sizes, width):
    """Lays boxes on a skyline, the tallest first. Returns their corners and the height used."""
    skyline = [(0, 0, width)]       # x, y, width
    corners = [None] * len(sizes)
    used = 0
    for index in sorted(range(len(sizes)), key=lambda i: (-sizes[i][1], -sizes[i][0], i)):
        w, h = sizes[index]
        best = None
        for i in range(len(skyline)):
            x, y, room, j = skyline[i][0], 0, 0, i
            if x + w > width:
                break
            while room < w:
                y = max(y, skyline[j][1])
                room += skyline[j][2]
                j += 1
            if best is None or y < best[1]:
                best = (x, y)
        if best is None:
            return None, 0
        x, y = best
        corners[index] = best
        used = max(used, y + h)
        fresh = []
        for sx, sy, sw in skyline:
            if sx < x:
                fresh.append((sx, sy, min(sw, x - sx)))
            if sx <= x < sx + sw or (not fresh and x == 0):
                fresh.append((x, y + h, w))
            if sx + sw > x + w:
                begin = max(sx, x + w)
                fresh.append((begin, sy, sx + sw - begin))
        skyline = fresh
    return corners, used


def arrange(pictures):
    """Lays pictures into one texture, as small as possible. Returns it and the upper left corner of each."""
    sizes = [(picture.shape[1] + 2 * GAP, picture.shape[0] + 2 * GAP) for picture in pictures]
    best = None
    for width in (128, 256, 512, 768, 1024, 1280, 1536, 1792, 2048):
        if width < max((w for w, _ in sizes), default=1):
            continue
        corners, height = _place(sizes, width)
        if corners and height <= LIMIT and (best is None or width * height < best[0]):
            best = (width * height, corners, width, height)
    if best is None:
        raise ValueError(f'more than a texture of {LIMIT}x{LIMIT} can hold: {sum(w * h for w, h in sizes) / LIMIT / LIMIT:.2f} of it')
    _, corners, width, height = best
    texture = numpy.zeros((height, width, 4), numpy.uint8)
    for picture, (x, y) in zip(pictures, corners):
        h, w = picture.shape[:2]
        # The rim is drawn on, so that a stretched or half-placed sprite never samples its neighbour.
        texture[y + 1:y + h + 3, x + 1:x + w + 3] = numpy.pad(picture, ((1, 1), (1, 1), (0, 0)), mode='edge')
    return texture, [(x + GAP, y + GAP) for x, y in corners]


def trimmed(pixels):
    """The painted part of a picture and its upper left corner."""
    rows, columns = (numpy.flatnonzero(pixels[:, :, 3].any(axis=axis)) for axis in (1, 0))
    if not len(rows):
        return pixels[:1, :1], (0, 0)
    top, left = rows[0], columns[0]
    return pixels[top:rows[-1] + 1, left:columns[-1] + 1], (int(left), int(top))


def write_sheet(path, pictures, trim=()):
    """Packs pictures (name -> pixels) into path.png and describes them in path.plist. Of those named in `trim`, only what
    is painted takes room in the texture."""
    names = sorted(pictures)
    parts = [trimmed(pictures[name]) if name in trim else (pictures[name], (0, 0)) for name in names]
    texture, corners = arrange([part for part, _ in parts])
    frames = {}
    for name, (part, (left, top)), corner in zip(names, parts, corners):
        (height, width), (whole_height, whole_width) = part.shape[:2], pictures[name].shape[:2]
        offset = [left + (width - whole_width) / 2, (whole_height - height) / 2 - top]
        frames[name] = {'rectangle': [*corner, width, height], 'rotated': False, 'offset': offset,
                        'sourceSize': [whole_width, whole_height]}
    path.parent.mkdir(parents=True, exist_ok=True)
    write_png(f'{path}.png', texture)
    with open(f'{path}.plist', 'wb') as description:
        plistlib.dump({'frames': frames}, description, sort_keys=True)

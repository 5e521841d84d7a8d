"""Plays a finished layout up to one frame and tells where everything stands."""
import math

import cairo

STATES = ('発生', '待機', '退場')


def _pair(key, tag, usual=(0, 0)):
    found = key.find(tag)
    return usual if found is None else (float(found.get('x', usual[0])), float(found.get('y', usual[1])))


def _values(key):
    colour, turn = key.find('color'), key.find('rotation')
    return {'size': _pair(key, 'size'), 'anchor': _pair(key, 'anchor', (.5, .5)), 'at': _pair(key, 'position'),
            'scale': _pair(key, 'scale', (1, 1)), 'alpha': 1.0 if colour is None else float(colour.get('a', 1)),
            'turn': 0.0 if turn is None else float(turn.get('rotation', 0))}


def _between(a, b, part):
    if isinstance(a, tuple):
        return tuple(x + (y - x) * part for x, y in zip(a, b))
    return a + (b - a) * part


def _key(layer, frame):
    """The key frame that holds at a frame, its values there, and how long it has been showing."""
    keys = layer.findall('Frame')
    for index, key in enumerate(keys):
        begin, long = int(key.get('framecount')), int(key.get('duration'))
        if frame < begin + long or index + 1 == len(keys):
            values = _values(key)
            if key.get('tween') == 'simple' and index + 1 < len(keys):
                part, ease = (frame - begin) / long, float(key.get('ease', 0))
                if ease and part:
                    part = part ** (1 / (ease + 1) if ease > 0 else 1 - ease)
                after = _values(keys[index + 1])
                values = {name: _between(value, after[name], part) for name, value in values.items()}
            return key, values, frame - begin
    return None, None, 0


class Placed:
    """One node: its path, its matrix (from its upper left corner, y down), size, opacity and picture."""

    def __init__(self, path, matrix, size, alpha, picture):
        self.path, self.matrix, self.size, self.alpha, self.picture = path, matrix, size, alpha, picture

    def middle(self):
        return self.matrix.transform_point(self.size[0] / 2, self.size[1] / 2)


class Player:
    def __init__(self, package, name, hidden=()):
        self.package, self.hidden = package, set(hidden)
        root = package.document(name)
        self.symbols = {item.get('name'): item for item in root.findall('LibraryItem')}
        self.scenes = {item.get('name'): item for item in root.findall('Scene')}

    def play(self, motion, frame, matrix=None):
        """All nodes from back to front."""
        return list(self._timeline(self.scenes[motion], frame, matrix or cairo.Matrix(), (), 1.0))

    def length(self, timeline):
        return max((int(layer.get('frameCount')) for layer in timeline.findall('Layer')), default=1)

    def _timeline(self, timeline, frame, matrix, path, alpha):
        for layer in reversed(timeline.findall('Layer')):
            name = layer.get('name')
            if name in self.hidden or '>'.join(path + (name,)) in self.hidden:
                continue
            key, values, shown = _key(layer, frame)
            if key is not None:
                yield from self._node(key, values, shown, matrix, path + (name,), alpha)

    def _node(self, key, values, shown, matrix, path, alpha):
        source = key.find('source')
        picture = source.get('bitmapName') if source is not None else None
        size = values['size']
        if picture:
            found = self.package.shown(picture)
            size = tuple(found[1][2:4]) if found else (0, 0)
        here = cairo.Matrix(*matrix)
        here.translate(*values['at'])
        here.rotate(math.radians(values['turn']))
        here.scale(*values['scale'])
        anchor = values['anchor'][0] * size[0], (1 - values['anchor'][1]) * size[1]
        corner = cairo.Matrix(*here)
        corner.translate(-anchor[0], -anchor[1])
        alpha *= values['alpha']
        yield Placed(path, corner, size, alpha, picture)
        symbol = self.symbols.get(source.get('symbolName')) if source is not None else None
        if symbol is not None:
            last = self.length(symbol) - 1
            inner = shown % (last + 1) if key.get('loop') == 'loop' else min(shown, last)
            yield from self._timeline(symbol, inner, here, path, alpha)


def draw(pen, package, placed):
    for node in placed:
        found = node.picture and package.shown(node.picture)
        if not found or node.alpha <= 0:
            continue
        surface, (x, y, width, height) = found
        pen.save()
        pen.transform(node.matrix)
        pen.rectangle(0, 0, width, height)
        pen.clip()
        pen.set_source_surface(surface, -x, -y)
        pen.paint_with_alpha(node.alpha)
        pen.restore()

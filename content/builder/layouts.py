"""The screens' layouts: read from their tables, written as documents that the game plays.

A table has one line per timeline and node: document, parent (names joined by ">"), name, kind, remark,
caption. The lines of one parent stand from front to back. README.md tells what the remarks mean.
"""
import re
import xml.etree.ElementTree as xml

STAGE = (640, 1136)
STATES = ('発生', '待機', '退場')
TAP, IDLE, LOCKED = 'タップ', '待機', 'ロック'
LOOKS = {IDLE: 'n', TAP: 'n', LOCKED: 'off'}        # from front to back
KIND_SIZES = {'picture': (60, 60), 'text': (300, 40), 'panel': (300, 60), 'gauge': (150, 40),
              'other': (100, 100), 'switch': (100, 100), 'holder': (0, 0)}


class Node:
    def __init__(self, name, kind, remark='', caption='', parent=None):
        self.name, self.kind, self.remark, self.caption, self.parent = name, kind, remark, caption, parent
        self.children = []
        self.size, self.at = (0, 0), (0, 0)

    @property
    def path(self):
        return f'{self.parent.path}>{self.name}' if self.parent and self.parent.name else self.name

    @property
    def is_state(self):
        return self.remark.startswith('state') or 'state;' in self.remark

    def child(self, name):
        return next((child for child in self.children if child.name == name), None)

    def add(self, child):
        child.parent = self
        self.children.append(child)
        return child

    def below(self):
        for child in self.children:
            yield child
            yield from child.below()


class Document:
    def __init__(self, name):
        self.name = name
        self.motions = []       # (name, remark)
        self.root = Node('', 'root')

    def node(self, path):
        node = self.root
        for name in path.split('>') if path else []:
            node = node and node.child(name)
        return node


def read(table):
    """All documents of a table, by name."""
    documents = {}
    for number, line in enumerate(table.read_text('utf-8').splitlines(), 1):
        document_name, parent, name, kind, remark, caption = line.split('\t')
        document = documents.setdefault(document_name, Document(document_name))
        if kind == 'motion':
            document.motions.append((name, remark))
            continue
        holder = document.root
        for step in parent.split('>') if parent else []:
            # The looks of a button have no lines of their own, but nodes may hang in them.
            holder = holder.child(step) or holder.add(Node(step, 'look'))
        if holder.child(name):
            raise ValueError(f'{table}:{number}: {name} stands twice in one parent')
        holder.add(Node(name, kind, remark, caption.replace('\\n', '\n')))
    for document in documents.values():
        _place(document.root, _drawn_middle(document))
    return documents


def _numbers(pattern, text):
    found = re.search(pattern, text)
    return tuple(float(number) for number in found.groups()) if found else None


def drawn_area(remark):
    """The part of the stage that a timeline draws in, or None."""
    return _numbers(r'drawn in (-?\d+),(-?\d+) to (-?\d+),(-?\d+)', remark)


def _drawn_middle(document):
    for _, remark in document.motions:
        area = drawn_area(remark)
        if area:
            return (area[0] + area[2]) / 2, (area[1] + area[3]) / 2
        around = _numbers(r'drawn around (-?\d+),(-?\d+)', remark)
        if around:
            return around
    return STAGE[0] / 2, STAGE[1] / 2


def _size(node):
    if 'no size' in node.remark:
        return 0, 0
    size = _numbers(r'size (\d+)x(\d+)', node.remark)
    if size:
        return size
    if node.kind == 'look' or node.parent.kind == 'switch':
        return node.parent.size
    if node.parent.kind == 'button' and node.kind == 'picture':
        return node.parent.size
    if node.kind != 'button':
        return KIND_SIZES[node.kind]
    if node.name in ('b_left_p_set', 'b_right_p_set'):
        return 60, 110
    if node.name.startswith('b_illust_'):
        return 180, 180
    if node.name == 'b_modoru_s_set':
        return 160, 80
    return (300, 80) if '_l_' in node.name else (240, 80)


def _place(parent, middle):
    for node in parent.children:
        node.size = _size(node)
        at = _numbers(r'(?:^|; )at (-?\d+),(-?\d+)', node.remark)
        corner = _numbers(r'lower left corner at (-?\d+),(-?\d+)', node.remark)
        if at:
            node.at = at
        elif corner:
            node.at = corner[0] + node.size[0] / 2, corner[1] - node.size[1] / 2
        elif "lower left corner on the screen's" in node.remark:
            node.at = node.size[0] / 2, STAGE[1] - node.size[1] / 2
        elif node.kind == 'holder':
            node.at = 0, 0
        elif node.kind == 'panel' and parent.kind != 'switch':
            node.at = STAGE[0] / 2, STAGE[1] / 2
        else:
            node.at = middle
        _place(node, node.at)


def frame_count(remark, ending=20):
    """How long a timeline is: as long as its remark asks, else `ending` frames when the game waits for its end."""
    more = _numbers(r'more than (\d+) frame', remark)
    if more:
        return int(more[0]) + 1
    exact = _numbers(r'(\d+) frames', remark)
    if exact:
        return int(exact[0])
    return ending if 'ends' in remark else 1


# ---------------------------------------------------------------------------------------- documents

class Key:
    """A key frame's values; a tweened one moves towards the next."""

    def __init__(self, frame, x=0, y=0, scale=1, sx=None, sy=None, turn=0, alpha=1, ease=0, tween=True,
                 anchor=None, add=None, blend=None):
        self.frame, self.x, self.y, self.turn, self.alpha = frame, x, y, turn, alpha
        self.sx, self.sy = scale if sx is None else sx, scale if sy is None else sy
        self.ease, self.tween, self.anchor, self.add, self.blend = ease, tween, anchor, add, blend


def number(value):
    return f'{value:.4f}'.rstrip('0').rstrip('.') if value % 1 else f'{value:.0f}'


class Timeline:
    """A scene or a symbol of a document; its layers are added from front to back."""

    def __init__(self, sheet, element, name, frames):
        self.sheet, self.frames = sheet, frames
        self.element = xml.SubElement(sheet.root, element, name=name)

    def layer(self, name, picture=None, symbol=None, size=(0, 0), at=(0, 0), keys=None, frames=None, loop=False):
        """One layer that shows a picture or a symbol at a place; keys move it from there."""
        keys = keys or [Key(0)]
        frames = max(frames or self.frames, keys[-1].frame + 1)
        layer = xml.SubElement(self.element, 'Layer', name=name, frameCount=str(frames))
        for index, key in enumerate(keys):
            end = keys[index + 1].frame if index + 1 < len(keys) else frames
            frame = xml.SubElement(layer, 'Frame', framecount=str(key.frame), duration=str(end - key.frame))
            if loop and index + 1 == len(keys):
                frame.set('loop', 'loop')
            if key.tween and index + 1 < len(keys):
                frame.set('tween', 'simple')
                frame.set('ease', number(key.ease))
            source = xml.SubElement(frame, 'source', elementType='bitmap' if picture else 'graphic')
            source.set('bitmapName' if picture else 'symbolName', picture or symbol)
            self._values(frame, key, size, at)
        return layer

    @staticmethod
    def _values(frame, key, size, at):
        def pair(tag, x, y, usual):
            if (x, y) != usual:
                xml.SubElement(frame, tag, x=number(x), y=number(y))
        pair('size', *size, (0, 0))
        if key.anchor:
            pair('anchor', *key.anchor, (.5, .5))
        pair('position', at[0] + key.x, at[1] + key.y, (0, 0))
        pair('scale', key.sx, key.sy, (1, 1))
        if key.turn:
            xml.SubElement(frame, 'rotation', rotation=number(key.turn))
        if key.alpha != 1 or key.add:
            colour = xml.SubElement(frame, 'color', r='1', g='1', b='1', a=number(key.alpha))
            for channel, value in zip(('ra', 'ga', 'ba'), key.add or ()):
                colour.set(channel, str(value))
        if key.blend:
            xml.SubElement(frame, 'blend', mode=key.blend)


class Stage:
    """A document in the making."""

    def __init__(self):
        self.root = xml.Element('AnimationXml', frameRate='30', stageWidth=str(STAGE[0]), stageHeight=str(STAGE[1]))
        self.symbols = set()

    def scene(self, name, frames):
        return Timeline(self, 'Scene', name, frames)

    def symbol(self, name, frames=1):
        """A new symbol, or None when the document has it already."""
        if name in self.symbols:
            return None
        self.symbols.add(name)
        return Timeline(self, 'LibraryItem', name, frames)

    def write(self, path):
        path.parent.mkdir(parents=True, exist_ok=True)
        xml.indent(self.root, ' ')
        xml.ElementTree(self.root).write(path, encoding='utf-8', xml_declaration=True)


# A press dips the button and lets it spring back. A layout that begins plays it too, but behind the look that rests.
PRESS = [Key(0, scale=1), Key(2, scale=.94), Key(5, scale=1)]
# A pop-up grows from the first scale a little beyond its size; the last is where it vanishes.
SMALL, BEYOND, GONE = .85, 1.035, .5


def _around_middle(node, frame, scale, **more):
    """A state's key frame that scales it while the middle of the stage stays where it is."""
    return Key(frame, x=(STAGE[0] / 2 - node.at[0]) * (1 - scale), y=(STAGE[1] / 2 - node.at[1]) * (1 - scale),
               scale=scale, **more)


class Effect:
    """What a folder's own drawings add to a timeline: layers before and behind the nodes."""

    def __init__(self, frames=1, back=None, front=None):
        self.frames, self.back, self.front = frames, back, front


class Move:
    """How one node moves, and what it shows instead of its plain picture. Only a plain picture can loop."""

    def __init__(self, keys=None, content=None, frames=1, loop=False):
        self.keys, self.content, self.frames, self.loop = keys, content, frames, loop


class Writer:
    """Writes one document: the table's nodes, with the pictures that `pictures` names for them and the
    movements that the folder's own drawings add."""

    def __init__(self, document, pictures, effects, moves):
        self.document, self.pictures = document, pictures
        self.effects, self.moves = effects, moves
        self.stage = Stage()

    def run(self):
        for motion, remark in self.document.motions:
            effect = self.effects.get((self.document.name, motion)) or self.effects.get((self.document.name, None))
            frames = max(frame_count(remark), effect.frames if effect else 1)
            scene = self.stage.scene(motion, frames)
            if effect and effect.front:
                effect.front(scene, self.pictures)
            for node in self.document.root.children:
                if not node.remark.startswith('only in') or node.remark == f'only in {motion}':
                    self._node(scene, node, frames)
            if effect and effect.back:
                effect.back(scene, self.pictures)
        return self.stage

    def _node(self, timeline, node, frames):
        parent = node.parent
        at = node.at if parent.kind == 'root' else (node.at[0] - parent.at[0], node.at[1] - parent.at[1])
        move = self.moves.get((self.document.name, node.path)) or Move()
        keys = move.keys or self._state_keys(node, frames)
        if move.loop:
            self.stage.symbol(node.path, keys[-1].frame + 1).layer('picture', picture=self.pictures.of(node), keys=keys)
            timeline.layer(node.name, symbol=node.path, at=at, loop=True)
            return
        if not node.children and not move.content and node.kind in ('picture', 'text', 'gauge', 'other'):
            timeline.layer(node.name, picture=self.pictures.of(node), at=at, keys=keys)
            return
        inside = self.stage.symbol(node.path, max(frames, move.frames))
        if inside:
            self._fill(inside, node, move, frames)
        timeline.layer(node.name, symbol=node.path, size=node.size, at=at, keys=keys)

    @staticmethod
    def _state_keys(node, frames):
        if not node.is_state or node.name == IDLE or frames < 2:
            return None
        if node.name == '発生':
            return [_around_middle(node, 0, SMALL, ease=1), _around_middle(node, round(frames * .55), BEYOND),
                    _around_middle(node, frames - 1, 1)]
        # Labels and lists don't fade with the node that they hang in, but they go when it is wholly clear.
        shrunk = [_around_middle(node, frames - 2, GONE, tween=False)] if frames > 2 else []
        return [_around_middle(node, 0, 1, ease=-1), *shrunk, _around_middle(node, frames - 1, GONE, alpha=0)]

    def _fill(self, inside, node, move, frames):
        """What lies in a node: its children, and behind them its own picture."""
        if node.kind == 'button':
            self._button(inside, node)
            return
        for child in node.children:
            self._node(inside, child, frames)
        if move.content:
            move.content(inside, self.pictures)
        elif node.kind == 'panel':
            if node.size != (0, 0):
                self._ground(inside, node)
        elif node.kind in ('picture', 'text', 'gauge', 'other'):
            inside.layer('picture', picture=self.pictures.of(node))

    def _ground(self, inside, node):
        """A tall panel is put together from its ends and a stretched middle, so that all heights share them."""
        slices = self.pictures.slices(node)
        if not slices:
            inside.layer('ground', picture=self.pictures.of(node))
            return
        (top, high), (middle, thin), (bottom, low) = slices
        height = node.size[1]
        inside.layer('top', picture=top, at=(0, (high - height) / 2))
        inside.layer('middle', picture=middle, at=(0, (high - low) / 2),
                     keys=[Key(0, sx=1, sy=(height - high - low) / thin)])
        inside.layer('bottom', picture=bottom, at=(0, (height - low) / 2))

    def _button(self, inside, node):
        """The looks of a button, each a whole picture; further layers of the table lie before them."""
        for child in node.children:
            if child.kind != 'look':
                self._node(inside, child, 1)
        for look in (LOCKED, IDLE, TAP) if 'lock in front' in node.remark else LOOKS:
            name = f'{node.path}/{look}'
            keys = PRESS if look == TAP else [Key(0)]
            symbol = self.stage.symbol(name, keys[-1].frame + 1)
            for child in (node.child(look) or Node(look, 'look')).children:
                self._node(symbol, child, 1)
            symbol.layer('face', picture=self.pictures.of(node, LOOKS[look]), keys=keys)
            inside.layer(look, symbol=name, size=node.size)

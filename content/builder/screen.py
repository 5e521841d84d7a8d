"""Makes a screen folder's layouts, sheets and single pictures.

A folder holds `layouts.tsv`, `frames.tsv` (the frames that the game asks for by name: sheet, names, size,
caption) and `drawings.py` (what only this screen shows). Its make.py says in which sheet the pictures of
which documents lie.
"""
import fnmatch
import importlib
import re
import sys
from pathlib import Path

import layouts
from ink import Paper, write_png
from sheets import expand, write_sheet

CONTENT = Path(__file__).resolve().parent.parent
SHARED = CONTENT / 'common'


# Grounds of whole pages are single pictures.
SINGLE = {'bg_main3': 'image/bg/base/bg_main3.png', 'frame': 'image/bg/base/bg_main3.png',
          'bg_shinryaku': 'image/bg/base/bg_shinryaku.png'}


class Subject:
    """What a painter is asked for."""

    def __init__(self, name, size, caption='', look='', kind='picture'):
        self.name, self.caption, self.look, self.kind = name, caption, look, kind
        self.width, self.height = int(size[0]), int(size[1])

    @property
    def key(self):
        return self.name, self.width, self.height, self.caption, self.look

    @property
    def is_shown_whole(self):
        """The game stretches some frames that it asks for by name, and fills others in part, but none with words."""
        return self.kind not in ('asked', 'gauge') or bool(self.caption)

    @property
    def locked(self):
        return self.look == 'off'


def split_look(name):
    """'b_ok_off' -> ('b_ok', 'off')"""
    found = re.fullmatch(r'(b_.+)_(n|off)', name)
    return found.groups() if found else (name, '')


class Painters:
    """Who draws what: by whole name first, then by pattern, later entries before earlier ones."""

    def __init__(self):
        self.entries = []

    def __call__(self, *patterns):
        def keep(function):
            self.entries.extend((pattern, function) for pattern in patterns)
            return function
        return keep

    def find(self, name):
        matches = [entry for entry in self.entries if fnmatch.fnmatchcase(name, entry[0])]
        exact = [entry for entry in matches if entry[0] == name]
        return (exact or matches or [(None, None)])[-1][1]


class Drawings:
    """A folder's own drawings; `drawings.py` fills them."""

    def __init__(self):
        self.paint = Painters()         # pictures of layouts and sheets
        self.effects, self.moves = {}, {}
        self.files = []                 # single pictures: path, size, function
        self.others = []                # functions that write further files
        self.apart = []                 # documents whose pictures are drawn for each alone
        self.given = {}                 # (document, node) -> picture that stands elsewhere

    def effect(self, document, motion=None, frames=1, front=False):
        """Layers behind (or before) the nodes of a timeline: function(scene, pictures)."""
        def keep(function):
            known = self.effects.setdefault((document, motion), layouts.Effect())
            known.frames = max(known.frames, frames)
            setattr(known, 'front' if front else 'back', function)
            return function
        return keep

    def move(self, document, path, keys=None, frames=1, loop=False):
        """A node's own content, function(symbol, pictures), or only its movement (keys), once or for ever."""
        def keep(function):
            self.moves[document, path] = layouts.Move(keys, function, frames)
            return function
        if keys:
            self.moves[document, path] = layouts.Move(keys, None, frames, loop)
        return keep

    def file(self, patterns, width=640, height=1136, scale=1):
        """Single pictures of the package: function(pen, name) draws each."""
        def keep(function):
            self.files.extend((path, width, height, scale, function) for path in expand(patterns))
            return function
        return keep

    def write(self, function):
        """A function(package, hosts) that writes files in its own way."""
        self.others.append(function)
        return function


screen = Drawings()     # of the folder whose make.py runs


def draw(subject, painter, scale=2):
    paper = Paper(subject.width, subject.height, scale)
    painter(paper.pen, subject)
    return paper.pixels()


class Pictures:
    """The pictures that a document's nodes show: shared ones by their fixed names, all others from the
    document's own sheet, under names that begin with it."""

    def __init__(self, asked, sheet_of, shared, painters):
        self.asked, self.sheet_of, self.shared, self.painters = asked, sheet_of, shared, painters
        self.sheets = {}                # sheet -> frame name -> (subject, painter)
        self.named = {}
        self.document = self.sheet = self.apart = None

    def of(self, node, look=''):
        """The picture of a node. A layer of a switch or a button is named after that and shows its caption."""
        given = screen.given.get((self.document, node.name))
        if given:
            return given
        if node.parent.kind == 'button' and node.size == node.parent.size:
            return self.of(node.parent, 'n')
        if node.size == layouts.STAGE and node.name in SINGLE:
            return SINGLE[node.name]
        name = re.sub(r'_set$', '', node.name) if node.kind == 'button' else node.name
        caption = node.caption
        if node.parent.kind == 'switch':
            name = f'{node.parent.name}_{name}'
            caption = caption or node.parent.caption
        if self.apart:
            name = f'{self.apart}_{name}'
        subject = Subject(name, node.size, caption, look, node.kind)
        return self._known(subject) or self.own(subject)

    def _known(self, subject):
        """A frame that the game asks for by name serves where its sheet is loaded: the common ones are always."""
        name = f'{subject.name}_{subject.look}' if subject.look else subject.name
        own = self.asked if self.sheet_of.get(name) == self.sheet else {}
        for table in (own, self.shared):
            row = table.get(name)
            if row and row.key == subject.key:
                return name + '.png'
        return None

    def own(self, subject, painter=None):
        """A picture of the current document's sheet."""
        stem = f'{Path(self.sheet).name}_{subject.name}_{subject.width}x{subject.height}'
        place = self.sheets.setdefault(self.sheet, {})
        copies = self.named.setdefault((self.sheet, stem), [])
        if subject.caption not in copies:
            copies.append(subject.caption)
        number = copies.index(subject.caption)
        name = stem + (f'_{number + 1}' if number else '') + (f'_{subject.look}' if subject.look else '') + '.png'
        place.setdefault(name, (subject, painter or self.painters(subject.name)))
        return name

    def draw(self, name, width, height, painter, caption=''):
        """A picture that only a drawing asks for: painter(pen, subject)."""
        return self.own(Subject(name, (width, height), caption), painter)

    def slices(self, node):
        """The parts of a pop-up's ground, each with its height; None for a panel drawn in one piece."""
        import ui
        cut = ui.popup_slices(node.name, *node.size)
        if not cut:
            return None
        return [(self.own(Subject(f'{cut.name}_{part}', (node.size[0], height)), painter), height)
                for part, height, painter in cut.parts]


def read_frames(table):
    """Frames that the game asks for by name: name -> subject, and name -> sheet."""
    subjects, sheets = {}, {}
    if not table.exists():
        return subjects, sheets
    for line in table.read_text('utf-8').splitlines():
        if not line or line.startswith('#'):
            continue
        sheet, names, size, caption = (line.split('\t') + [''])[:4]
        for name in expand(names):
            stem, look = split_look(name)
            if name in subjects:
                raise ValueError(f'{table}: {name} stands there twice')
            subjects[name] = Subject(stem, size.split('x'), caption.replace('\\n', '\n'), look, 'asked')
            sheets[name] = sheet
    return subjects, sheets


def make(script, documents_sheets=None):
    """The whole of a make.py. documents_sheets: pattern of document names -> sheet, the first match counts."""
    import pictures as library
    folder, out = Path(script).resolve().parent, Path(sys.argv[1])
    package = out / 'package'
    if (folder / 'drawings.py').exists():
        importlib.import_module('drawings')

    missing = []

    def painter(name):
        found = screen.paint.find(name) or library.paint.find(name)
        if not found:
            missing.append(name)
        return found

    asked, sheet_of = read_frames(folder / 'frames.tsv')
    shared = read_frames(SHARED / 'frames.tsv')[0] if folder != SHARED else {}
    pictures = Pictures(asked, sheet_of, shared, painter)
    for name, subject in asked.items():
        pictures.sheets.setdefault(sheet_of[name], {})[name + '.png'] = (subject, painter(subject.name))

    table = folder / 'layouts.tsv'
    for document in (layouts.read(table) if table.exists() else {}).values():
        pictures.document = document.name
        pictures.apart = Path(document.name).stem if any(
            fnmatch.fnmatchcase(document.name, pattern) for pattern in screen.apart) else None
        pictures.sheet = next(sheet for pattern, sheet in documents_sheets.items()
                              if fnmatch.fnmatchcase(document.name, pattern))
        stage = layouts.Writer(document, pictures, screen.effects, screen.moves).run()
        stage.write(package / document.name)

    if missing:
        raise SystemExit(f'{folder.name}: nobody draws {" ".join(missing)}')
    for sheet, frames in pictures.sheets.items():
        write_sheet(package / sheet, {name: draw(*frame) for name, frame in frames.items()},
                    trim={name for name, (subject, _) in frames.items() if subject.is_shown_whole})
    for path, width, height, scale, function in screen.files:
        paper = Paper(width, height, scale)
        function(paper.pen, Path(path).stem)
        (package / path).parent.mkdir(parents=True, exist_ok=True)
        write_png(package / path, paper.pixels())
    for function in screen.others:
        function(package, out / 'hosts')

"""The finished package, read the way the game reads it: archives first, then loose files."""
import io
import plistlib
import xml.etree.ElementTree as xml
import zipfile
from pathlib import Path

import cairo

BUILT = Path(__file__).resolve().parents[2] / 'build'


class Package:
    def __init__(self, built=BUILT):
        self.root = Path(built) / 'content'
        self.places = {}                # path -> archive or None for a loose file
        downloads = Path(built) / 'hosts' / 'download'
        for root in (self.root, downloads):
            for path in sorted(root.rglob('*')):
                if path.is_file():
                    self.places.setdefault(str(path.relative_to(root)), path)
        for path in [path for path in self.places.values() if path.suffix in ('.cpk', '.zip')]:
            self._open(path)
        self.pictures = {}
        self._frames = None

    def _open(self, file):
        archive = zipfile.ZipFile(file)
        for name in archive.namelist():
            self.places.setdefault(name, archive)
            if name.endswith('.cpk'):
                self._open(io.BytesIO(archive.read(name)))

    def __contains__(self, name):
        return name in self.places

    def names(self, ending=''):
        return sorted(name for name in self.places if name.endswith(ending))

    def read(self, name):
        place = self.places[name]
        return place.read_bytes() if isinstance(place, Path) else place.read(name)

    def document(self, name):
        return xml.fromstring(self.read(name))

    def frames_of(self, sheet):
        return plistlib.loads(self.read(sheet))['frames']

    def frames(self):
        """Every frame of every sheet: name -> (sheet, description)."""
        if self._frames is None:
            sheets = [name for name in self.names('.plist') if not name.startswith('particle/')]
            self._frames = {name: (sheet, frame) for sheet in sheets for name, frame in self.frames_of(sheet).items()}
        return self._frames

    def picture(self, path):
        if path not in self.pictures:
            self.pictures[path] = cairo.ImageSurface.create_from_png(io.BytesIO(self.read(path)))
        return self.pictures[path]

    def shown(self, name):
        """What a layout's picture name stands for: surface and rectangle. Single pictures also go by their
        file name alone, as the screens register them."""
        found = self.frames().get(name)
        if found:
            sheet, frame = found
            return self.picture(sheet.removesuffix('.plist') + '.png'), frame['rectangle']
        path = name if name in self.places else next(
            (path for path in self.places if path.startswith('image/') and path.endswith('/' + name)), None)
        if not path:
            return None
        surface = self.picture(path)
        return surface, (0, 0, surface.get_width(), surface.get_height())

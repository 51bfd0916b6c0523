"""Writes skeletons: bones, the drawings on them, and how they move. Lengths are the units of the drawings."""

import json
import math

from strokes import Sheet, box


def text(value, depth=0):
    """JSON with a line for each bone, slot and animated part."""
    if isinstance(value, dict) and depth < 3 and value:
        inner = ",\n".join("  " * (depth + 1) + json.dumps(key) + ": " + text(item, depth + 1) for key, item in value.items())
        return "{\n" + inner + " }"
    if isinstance(value, list) and depth < 2 and value:
        return "[\n" + ",\n".join("  " * (depth + 1) + json.dumps(item) for item in value) + " ]"
    return json.dumps(value)


def number(value):
    return round(value, 2) if value != int(value) else int(value)


class Rig:
    """One view of a body. `size` multiplies all lengths for the program."""

    def __init__(self, size):
        self.size, self.bones, self.slots, self.skins, self.iks, self.animations = size, [], [], {"default": {}}, [], {}
        self.drawings = {}

    def point(self, at):
        return [number(at[0] * self.size), number(at[1] * self.size)]

    def bone(self, name, parent=None, at=(0, 0), turn=0, length=0):
        bone = {"name": name}
        if parent: bone["parent"] = parent
        if at != (0, 0): bone["at"] = self.point(at)
        if turn: bone["turn"] = turn
        if length: bone["length"] = number(length * self.size)
        self.bones.append(bone)

    def slot(self, name, bone, shows=None, color=None):
        slot = {"name": name, "bone": bone}
        if shows: slot["shows"] = shows
        if color: slot["color"] = color
        self.slots.append(slot)

    def part(self, slot, name, strokes, skin="default", upside_down=False):
        """A drawing whose own (0, 0) lies on the slot's bone."""
        region = name if skin == "default" else f"{skin}_{name}"
        region = region if region not in self.drawings or self.drawings[region] == strokes else f"{region}_{slot}"
        self.drawings[region] = strokes
        x, y, width, height = box(strokes)
        attachment = {} if region == name else {"region": region}
        attachment["at"] = self.point((x + width / 2, (y + height / 2) * (-1 if upside_down else 1)))
        if upside_down: attachment["scale"] = [1, -1]
        self.skins.setdefault(skin, {}).setdefault(slot, {})[name] = attachment

    def one(self, bone, strokes, slot=None, color=None):
        """A slot with its only drawing."""
        self.slot(slot or bone, bone, slot or bone, color)
        self.part(slot or bone, slot or bone, strokes)

    def ik(self, name, bones, target, clockwise=False):
        self.iks.append({"name": name, "bones": bones, "target": target} | ({"clockwise": True} if clockwise else {}))

    def animation(self, name, length, bones={}, slots={}, events=()):
        """Keys are [time, value] or [time, value, True] for a smooth one, as the program reads them; `at` in own units."""
        keys = {bone: {kind: [[key[0], self.point(key[1]), *key[2:]] if kind == "at" else key for key in list] for kind, list in kinds.items()}
                for bone, kinds in bones.items()}
        animation = {"length": length}
        if keys: animation["bones"] = keys
        if slots: animation["slots"] = slots
        if events: animation["events"] = list(events)
        self.animations[name] = animation

    def write(self, file):
        skeleton = {"bones": self.bones, "slots": self.slots, "skins": self.skins}
        if self.iks: skeleton["ik"] = self.iks
        skeleton["animations"] = self.animations
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text(skeleton) + "\n")


def write(folder, views, pixels):
    """The files of a skeleton: one picture for all its views. `views` are {"front": rig, "back": rig}."""
    sheet = Sheet(pixels)
    size = next(iter(views.values())).size
    for rig in views.values():
        for name, strokes in rig.drawings.items():
            if sheet.parts.get(name, strokes) != strokes:
                raise ValueError(f"{folder}: two drawings are called {name}")
            sheet.add(name, strokes)
    sheet.place()
    sheet.write(folder / "parts.png")

    # In the skeleton's own lengths, so that it can be drawn finer or coarser.
    unit = size / pixels
    regions = {name: [number(math.floor(side * unit * 100) / 100) for side in place] for name, place in sorted(sheet.regions.items())}
    size = [number(math.ceil(side * unit * 100) / 100) for side in (sheet.width, sheet.height)]  # rounded, all lie within it
    (folder / "regions.json").write_text(text({"size": size, "regions": regions}) + "\n")
    path = "/".join(folder.parts[folder.parts.index("bundles") + 1:])
    informer = {"AtlasFront": f"{path}/regions", "TextureFront": f"{path}/parts"}
    for view, rig in views.items():
        rig.write(folder / f"{view}.json")
        informer["Json" + view.capitalize()] = f"{path}/{view}"
    (folder / f"{folder.name}.SkeletonModelInformer.json").write_text(text(informer) + "\n")

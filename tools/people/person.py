"""Draws a person from the parts beside this file, in that person's colours.

People stand on a grid of 600 x 1000: eyes at y 166, chin 243, shoulders 308, hips 560, soles 956. A part file has one
group for each slot that it fills. It is drawn in key colours, which everybody replaces by their own: see colors().
"""
import functools
import pathlib
import re
import xml.etree.ElementTree as ET

PARTS = pathlib.Path(__file__).parent / "parts"
SVG = "http://www.w3.org/2000/svg"
ET.register_namespace("", SVG)

# For the side on the viewer's right; the left one mirrors it.
JOINTS = {
    "w": dict(neck=(300, 252), waist=(300, 470), hips=(300, 520), upper_arm=(362, 308), lower_arm=(380, 416),
              upper_leg=(326, 560), lower_leg=(331, 738), shoe=(334, 900)),
    "m": dict(neck=(300, 252), waist=(300, 478), hips=(300, 526), upper_arm=(376, 310), lower_arm=(397, 422),
              upper_leg=(329, 564), lower_leg=(335, 742), shoe=(338, 902)),
}
FLOOR = 956

# From back to front: each slot with its joint and the slot that it hangs on.
SLOTS = {
    "hair_back": ("neck", "torso"), "upper_arm": ("upper_arm", "torso"), "upper_leg": ("upper_leg", "hips"),
    "lower_leg": ("lower_leg", "upper_leg"), "shoe": ("shoe", "lower_leg"), "hips": ("hips", None),
    "torso": ("waist", "hips"), "head": ("neck", "torso"), "face": ("neck", "torso"), "hair_front": ("neck", "torso"),
    "extra": ("neck", "torso"), "lower_arm": ("lower_arm", "upper_arm"),
}
LIMBS = ("upper_arm", "lower_arm", "upper_leg", "lower_leg", "shoe")

# Degrees; a limb turns outwards, head and torso clockwise. Pairs are (left, right) as the viewer sees them.
POSES = {
    "stand": dict(upper_arm=(8, 8), lower_arm=(-6, -6), upper_leg=(2, 2), lower_leg=(-1, -1)),
    "hip": dict(torso=-2, head=4, upper_arm=(36, 5), lower_arm=(-98, -10), upper_leg=(6, 1), lower_leg=(-5, 2)),
    "wave": dict(head=-4, upper_arm=(8, 74), lower_arm=(-8, 78), upper_leg=(2, 5), lower_leg=(0, -3)),
    "sing": dict(torso=3, head=4, upper_arm=(40, 2), lower_arm=(-30, -154), upper_leg=(8, 5), lower_leg=(-4, -2)),
    "dance": dict(torso=-7, head=6, upper_arm=(88, 24), lower_arm=(52, -92), upper_leg=(20, 6), lower_leg=(-12, -4)),
    "jump": dict(torso=4, head=-5, upper_arm=(128, 118), lower_arm=(24, 30), upper_leg=(12, 30), lower_leg=(-24, -64)),
    "point": dict(torso=6, head=-3, upper_arm=(30, 96), lower_arm=(-88, -4), upper_leg=(16, 4), lower_leg=(-10, -2)),
    "welcome": dict(torso=-2, head=5, upper_arm=(26, 30), lower_arm=(64, 70), upper_leg=(4, 7), lower_leg=(-2, -5)),
    "think": dict(torso=-3, head=7, upper_arm=(30, 8), lower_arm=(-84, -150), upper_leg=(3, 5), lower_leg=(-2, -3)),
}


def mix(a, b, share):
    """Colour a with a share of b."""
    pair = zip(bytes.fromhex(a[1:]), bytes.fromhex(b[1:]))
    return "#" + "".join(f"{round(x + (y - x) * share):02X}" for x, y in pair)


def colors(skin, hair, tips, eyes, lips, main, light, trim, dark):
    """What each key colour of the parts becomes."""
    fair = sum(bytes.fromhex(hair[1:])) > 420  # fair hair takes lighter shadows
    own = {
        "#FFD9C4": skin, "#F6B49F": mix(skin, "#E0705E", 0.33), "#D97F78": mix(skin, "#B5384A", 0.6),
        "#FFEBDD": mix(skin, "#FFFFFF", 0.4), "#FBCBB4": mix(skin, "#E0705E", 0.12),
        "#8A4B52": hair, "#5E2E42": mix(hair, "#3A1038", 0.36 if fair else 0.46),
        "#4E2438": mix(hair, "#2A0C2C", 0.42 if fair else 0.6), "#B56470": mix(hair, tips, 0.6),
        "#C77E72": mix(hair, "#FFE0C8", 0.42 if fair else 0.3), "#FFD6BD": mix(hair, "#FFF0E0", 0.75),
        "#9A5B54": eyes, "#5B2A3E": mix(eyes, "#3A1030", 0.62), "#F2A98A": mix(eyes, "#FFE6C8", 0.6),
        "#E2607A": lips, "#9E3350": mix(lips, "#5A1030", 0.5),
        "#E8608F": main, "#C03F76": mix(main, "#5A1450", 0.3), "#FF9CB4": mix(main, "#FFFFFF", 0.42),
        "#FFF4F2": light, "#E8CFDA": mix(light, "#A05A8C", 0.24),
        "#FFC85C": trim, "#E59A3C": mix(trim, "#A03C3C", 0.3), "#FFE7A6": mix(trim, "#FFFFFF", 0.5),
        "#5A4266": dark, "#412C50": mix(dark, "#1E0C28", 0.4), "#7C6189": mix(dark, "#FFFFFF", 0.22),
    }
    halves = {"#FAC5B0": ("#FFD9C4", "#F6B49F"), "#D24F81": ("#E8608F", "#C03F76"), "#F2E1E5": ("#FFF4F2", "#E8CFDA"),
              "#4D3759": ("#5A4266", "#412C50"), "#F3B04C": ("#FFC85C", "#E59A3C")}
    return own | {key: mix(own[a], own[b], 0.55) for key, (a, b) in halves.items()}


@functools.cache
def part(name):
    """The shapes of a part file by slot, and its gradients by id."""
    root = ET.parse(PARTS / f"{name}.svg").getroot()

    def text(elements):
        written = "".join(ET.tostring(element, "unicode").strip() for element in elements)
        return written.replace(f' xmlns="{SVG}"', "").replace(" />", "/>")

    shapes = {group.get("id"): text(group) for group in root.findall(f"{{{SVG}}}g")}
    return shapes, {gradient.get("id"): text([gradient]) for gradient in root.findall(f"{{{SVG}}}defs/*")}


def number(value):
    return f"{round(value, 1):g}"


def mirrored(shapes):
    return f'<g transform="matrix(-1 0 0 1 600 0)">{shapes}</g>'


def faces(sex):
    return sorted(file.stem.split("_")[2] for file in PARTS.glob(f"{sex}_face_*.svg"))


class Person:
    def __init__(self, sex, hair, outfit, worn, own_colors):
        self.sex, self.colors = sex, own_colors
        names = [f"{sex}_head", f"{sex}_hair_{hair}", f"{sex}_outfit_{outfit}", *(f"extra_{thing}" for thing in worn)]
        self.shapes, self.gradients = {}, {}
        for shapes, gradients in map(part, names):
            for slot, shape in shapes.items():
                self.shapes[slot] = self.shapes.get(slot, "") + self.paint(shape)
            self.gradients |= {name: self.paint(gradient) for name, gradient in gradients.items()}

    def paint(self, text):
        return re.sub(r"#[0-9A-F]{6}", lambda key: self.colors.get(key[0], key[0]), text)

    def shape(self, slot, face="smile"):
        if slot == "face":
            return self.paint(part(f"{self.sex}_face_{face}")[0]["face"])
        return self.shapes.get(slot, "")

    def held(self, thing):
        return self.paint(part(f"{self.sex}_hold_{thing}")[0]["hold"])

    def draw(self, pose, face, hold=None, without=()):
        """All shapes from back to front; `hold` is a part for the right hand, such as "mic"."""
        angles, joints = POSES[pose], JOINTS[self.sex]

        def turns(slot, side):
            """The turns of a slot and of all that it hangs on."""
            if slot is None:
                return ""
            joint, above = SLOTS[slot]
            x, y = joints[joint]
            angle = angles.get("head" if joint == "neck" else slot, 0)
            if slot in LIMBS:
                angle = -angle[side] if angle else 0
            mirror = " matrix(-1 0 0 1 600 0)" if side == 0 and slot in LIMBS and above not in LIMBS else ""
            return turns(above, side) + mirror + (f" rotate({angle} {x} {y})" if angle else "")

        drawn = []
        for slot in SLOTS:
            shape = "" if slot in without else self.shape(slot, face)
            for side in ((0, 1) if slot in LIMBS else (1,)) if shape else ():
                held = self.held(hold) if hold and slot == "lower_arm" and side == 1 else ""
                turn = turns(slot, side).strip()
                drawn.append(f'<g transform="{turn}">{held}{shape}</g>' if turn else shape)
        return "".join(drawn)

    def defs(self, shapes):
        """The gradients that the shapes use."""
        used = "".join(gradient for name, gradient in self.gradients.items() if f"url(#{name})" in shapes)
        return f"<defs>{used}</defs>" if used else ""

    def svg(self, width, height, box, shapes):
        head = f'<svg xmlns="{SVG}" width="{width}" height="{height}" viewBox="{box}">'
        return f"{head}{self.defs(shapes)}{shapes}</svg>\n"

    def line(self, picture, shapes, middle, size, scale):
        """A picture as a line of an atlas, with a point of the grid in its middle."""
        (x, y), (width, height) = middle, size
        place = f"scale({scale:g}) translate({number(width / 2 - x)} {number(height / 2 - y)})"
        drawn = f'{self.defs(shapes)}<g transform="{place}">{shapes}</g>'.replace('"', "'")
        return f'  {picture} {round(width * scale)}x{round(height * scale)} svg="{drawn}"'

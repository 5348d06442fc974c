"""Cuts a person into parts on bones, for battles and for screens.

All women have the same bones and movements, and so have all men; they are in data/res/Figures/. Each person's pictures
are in an atlas of their own. A left limb is the right one in a mirror.
"""
import pathlib
import re

from person import FLOOR, JOINTS, LIMBS, number

MOVES = pathlib.Path(__file__).parent / "moves"  # those of all, and of some who have their own
SCALE = 0.3  # units per unit of the grid: a person is about 290 high

# From back to front. A picture has the slots in it, the joint in its middle and its size on the grid.
PICTURES = {
    "hair": (["hair_back"], "neck", 370, 540),
    "upper_arm": (["upper_arm"], "upper_arm", 110, 290),
    "upper_leg": (["upper_leg"], "upper_leg", 100, 430),
    "lower_leg": (["lower_leg"], "lower_leg", 90, 360),
    "shoe": (["shoe"], "shoe", 64, 130),
    "hips": (["hips"], "hips", 240, 640),
    "torso": (["torso"], "waist", 240, 560),
    "head": (["head", "face", "hair_front", "extra"], "neck", 300, 550),
    "lower_arm": (["lower_arm"], "lower_arm", 120, 350),
}
BELOW = {"hips": ["torso", "upper_leg"], "torso": ["head", "upper_arm"], "upper_arm": ["lower_arm"],
         "upper_leg": ["lower_leg"], "lower_leg": ["shoe"]}


def sides(picture):
    return ("_l", "_r") if picture in LIMBS else ("",)


def atlas(name, person, face, held):
    """The pictures of one person, who may hold something in the right hand."""
    lines = [f"atlas figure_{name}_Atlas"]
    for picture, (slots, joint, width, height) in PICTURES.items():
        shapes = "".join(person.shape(slot, face) for slot in slots)
        middle = JOINTS[person.sex][joint]
        if shapes:
            lines.append(person.line(picture, shapes, middle, (width, height), SCALE))
        if held and picture == "lower_arm":
            lines.append(person.line("holding_arm", person.held(held) + shapes, middle, (width, height), SCALE))
    return "\n".join(lines) + "\n"


def bones(sex):
    """The bones, slots and movements of all women or all men."""
    lines = [f"skeleton {'woman' if sex == 'w' else 'man'}", "  bone root"]

    def add(bone, side, above, depth):
        x, y = JOINTS[sex][PICTURES[bone][1]]
        place = f"({number((x - above[0]) * SCALE)},{number((above[1] - y) * SCALE)})"
        lines.append("  " * depth + f"bone {bone}{side} {place}")
        for below in BELOW.get(bone, ()):
            if side or below not in LIMBS:
                add(below, side, (x, y), depth + 1)
                continue
            for half, mirror in ("_l", " scale=(-1,1)"), ("_r", ""):
                lines.append("  " * (depth + 1) + f"bone {bone}{half}{mirror}")
                add(below, half, (x, y), depth + 2)

    add("hips", "", (300, FLOOR), 2)
    for picture in PICTURES:
        for side in sides(picture):
            lines.append(f"  slot {picture}{side} bone={'head' if picture == 'hair' else picture + side}")
    return "\n".join(lines) + "\n" + (MOVES / "all.txt").read_text(encoding="utf-8")


def figure(name, person, canvas, outfits=()):
    """One person on the common bones, with a skin for each further outfit: its name and the atlas of its pictures."""
    pictures = []
    for picture, (slots, *_) in PICTURES.items():
        for side in sides(picture) if person.shape(slots[0]) else ():
            pictures.append(f"  skin default {picture}{side}=figure_{name}_Atlas/{picture}")
    for outfit, drawn in outfits:
        names = re.findall(r"^  (\w+)", drawn, re.MULTILINE)
        pictures += [f"  skin {outfit} {picture}{side}=figure_{outfit}_Atlas/{picture}"
                     for picture in names for side in sides(picture)]
    own = MOVES / f"{name}.txt"
    moves = own.read_text(encoding="utf-8") if own.exists() else ""
    kind = "woman" if person.sex == "w" else "man"
    return "\n".join([f"skeleton {name}{' canvas' if canvas else ''} like=Figures/{kind}", *pictures]) + "\n" + moves

"""Makes a puppet of a person: a large figure in layers that looks about, blinks, talks and answers touches."""
import pathlib
import re

from person import FLOOR, JOINTS, faces, mirrored, number

MOVES = pathlib.Path(__file__).parent / "moves"

# From back to front: the slots in a layer, the joint that it turns about, what it is on, the box of its picture on the
# grid. The first ones have no picture: others hang on them.
LAYERS = {
    "hips": ([], "hips", None, None, ""),
    "torso": ([], "waist", "hips", None, "follow=(ParamBodyAngleX*0.5,ParamBodyAngleY*2)"),
    "neck": ([], "neck", "torso", None, "follow=(ParamAngleX*0.6,ParamAngleY*0.5)"),
    "gaze": ([], "neck", "neck", None, "follow=(ParamAngleX*0.7,ParamAngleY*0.6)"),
    "hair": (["hair_back"], "neck", "neck", (110, -20, 380, 560), "follow=(ParamAngleX*-0.2,ParamAngleY*-0.1)"),
    "upper_arm": (["upper_arm"], "upper_arm", "torso", (320, 250, 120, 230), ""),
    "leg": (["upper_leg", "lower_leg", "shoe"], "upper_leg", "hips", (270, 500, 130, 470), ""),
    "skirt": (["hips"], "hips", "hips", (180, 440, 240, 470), ""),
    "chest": (["torso"], "waist", "torso", (180, 190, 240, 500), ""),
    "head": (["head"], "neck", "neck", (200, 40, 200, 220), ""),
    "mouth": ([], "neck", "gaze", (250, 196, 100, 44), ""),
    "eyes": ([], "neck", "gaze", (225, 112, 150, 84), "follow=(ParamEyeBallX*6,ParamEyeBallY*4)"),
    "fringe": (["hair_front"], "neck", "neck", (170, -20, 260, 440), "follow=(ParamAngleX*0.15,ParamAngleY*0.1)"),
    "worn": (["extra"], "neck", "neck", (170, -30, 280, 290), "follow=(ParamAngleX*0.2,ParamAngleY*0.15)"),
    "lower_arm": (["lower_arm"], "lower_arm", "upper_arm", (340, 380, 120, 220), ""),
}
PAIRS = ("upper_arm", "lower_arm", "leg")
AREAS = ["HitHand (-50,508) 110x100", "HitHand (100,420) 100x130", "HitHead (0,790) 230x250", "HitBody (0,430) 210x470"]


def half(face, of_mouth):
    """The shapes of a face that belong to the mouth, or all others."""
    shapes = re.findall(r"<[^>]*/>", face)
    height = lambda shape: float(re.search(r'(?:cy="|d="M[\d.]+ )([\d.]+)', shape)[1])
    return "".join(shape for shape in shapes if (height(shape) > 200) == of_mouth)


def on_floor(x, y):
    return f"({number(x - 300)},{number(FLOOR - y)})"


def atlas(name, person):
    lines = [f"atlas puppet_{name}_Atlas"]

    def add(picture, shapes, box):
        x, y, width, height = box
        lines.append(person.line(picture, shapes, (x + width / 2, y + height / 2), (width, height), 1))

    for layer, (slots, _, _, box, _) in LAYERS.items():
        shapes = "".join(person.shape(slot) for slot in slots)
        if shapes and layer in PAIRS:
            add(layer + "_l", mirrored(shapes), (600 - box[0] - box[2], *box[1:]))
            add(layer + "_r", shapes, box)
        elif shapes:
            add(layer, shapes, box)
    for face in faces(person.sex):
        for layer in ("eyes", "mouth"):
            add(f"{layer}_{face}", half(person.shape("face", face), layer == "mouth"), LAYERS[layer][3])
    return "\n".join(lines) + "\n"


def puppet(name, person):
    pictures = f"puppet_{name}_Atlas"
    lines = ["// Stands on its place, about 920 high.", f"puppet {name}: PlotL2dRoleCtrler IsRaycaster=on"]
    for layer, (slots, joint, on, box, more) in LAYERS.items():
        if slots and not any(person.shape(slot) for slot in slots):
            continue
        for side in ("_l", "_r") if layer in PAIRS else ("",):
            turn = -1 if side == "_l" else 1
            x, y = JOINTS[person.sex][joint]
            parts = [f"  layer {layer}{side}", f"joint={on_floor(300 + (x - 300) * turn, y)}"]
            if on:
                parts.append(f"on={on}{side if on in PAIRS else ''}")
            if box:
                parts.append(f"at={on_floor(300 + (box[0] + box[2] / 2 - 300) * turn, box[1] + box[3] / 2)}")
                parts.append(f"sprite={pictures}/{layer}{side if slots else '_smile'}")
            if layer == "eyes":
                parts.append(f"blink={pictures}/eyes_sing")
            if layer == "mouth":
                parts.append(f"talk={pictures}/mouth_sing")
            lines.append(" ".join(filter(None, [*parts, more])))
    lines += ["", *(f"  area {area}" for area in AREAS), ""]
    for face in sorted(faces(person.sex), key=lambda face: face != "smile"):
        lines.append(f"  expression {face}.exp3 eyes={pictures}/eyes_{face} mouth={pictures}/mouth_{face}")
    return "\n".join(lines) + "\n\n" + (MOVES / "puppets.txt").read_text(encoding="utf-8")

#!/usr/bin/env python3
"""Draws everybody of people.tsv, or those who are named, into the data folder:

    tools/people/make_people.py
    tools/people/make_people.py wenqing luoan

Each line of people.tsv is a person. A "card" gets a head, a half picture, two whole pictures (a pose for the card, an
act for great moments) and a figure that moves; a "figure" stands on a screen only; a "puppet" is large and answers
touches; of some there is only a "head". An "outfit" is what other players wear on the player's figure. Faces, hair
styles, outfits and things to wear or hold are the files in parts/; a new file there can be named at once. Nothing but
Python is needed.
"""
import csv
import pathlib
import sys

import figures
import puppets
from person import SLOTS, Person, colors, faces

HERE = pathlib.Path(__file__).parent
DATA = HERE.parent.parent / "data"
COLORS = ("Skin", "HairColor", "Tips", "Eyes", "Lips", "Main", "Light", "Trim", "Dark")
PLAYERS = ("lead_w", "lead_m")  # have a picture of every face, for chats
# Cards that are puppets, too.
IN_STORIES = ("suxiaomiao", "andongliu", "wenqing", "gunanxing", "zhongwanyin", "tangxiaotang", "peishiyi",
              "qinyue", "luoan", "songkeke", "weiyiming", "xuzhiyi", "jiangyezhou", "rival_agent",
              "rival_king")
LEGS = ("upper_leg", "lower_leg", "shoe", "hips")
HEAD = ("head", "face", "hair_front", "extra")


def read_people():
    with open(HERE / "people.tsv", encoding="utf-8") as file:
        for row in csv.DictReader(file, delimiter="\t", quoting=csv.QUOTE_NONE, restval=""):
            worn = row["Worn"].split(";") if row["Worn"] else []
            yield row, Person(row["Sex"], row["Hair"], row["Outfit"], worn, colors(*(row[name] for name in COLORS)))


def write(place, text):
    path = DATA / place
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(text, encoding="utf-8")


def draw_head(name, person, face):
    portrait = person.draw("stand", face, without=LEGS)
    write(f"res/Atlas/people/{name}.svg", person.svg(160, 160, "168 6 264 264", portrait))


def draw_card(row, person):
    name, face = row["Name"], row["Face"]
    for other in set(faces(person.sex)) - {face} if name in PLAYERS else ():
        draw_head(f"{name}_{other}", person, other)
    half = person.draw("stand", face, without=LEGS)
    write(f"res/Atlas/people/{name}_half.svg", person.svg(512, 512, "104 0 392 392", half))
    pictures = {f"RoleCard_{name}": person.draw(row["Pose"], face),
                f"Transitions_{name}": person.draw(row["Act"], row["ActFace"], row["Held"])}
    if name in PLAYERS:  # covers the face of the card after a lost fight
        pictures[f"RoleCard_{name}_sad"] = person.draw(row["Pose"], "sad", without=set(SLOTS) - set(HEAD))
    # Room for raised arms: the feet stand at (360, 1016).
    for picture, shapes in pictures.items():
        write(f"res/Textures/{picture}.svg", person.svg(720, 1080, "-60 -60 720 1080", shapes))


def draw_outfits(sex, bare):
    """Draws what differs from the player's own figure, whose atlas is given."""
    known = set(bare.splitlines())
    for row, person in read_people():
        if (row["Kind"], row["Sex"]) != ("outfit", sex):
            continue
        lines = figures.atlas(row["Name"], person, row["Face"], "").splitlines()
        drawn = "\n".join(line for line in lines if line not in known) + "\n"
        write(f"res/Atlas/figure_{row['Name']}_Atlas.atlas", drawn)
        yield row["Name"], drawn


def draw_figure(row, person):
    name, kind = row["Name"], row["Kind"]
    atlas = figures.atlas(name, person, row["Face"], row["Held"] if kind == "figure" else "")
    write(f"res/Atlas/figure_{name}_Atlas.atlas", atlas)
    outfits = draw_outfits(row["Sex"], atlas) if name in PLAYERS else ()
    write(f"Android/uispine/{name}.skel", figures.figure(name, person, canvas=True, outfits=outfits))
    if kind == "card":
        write(f"Android/spine/{name}.skel", figures.figure(name, person, canvas=False))


def main():
    wanted = set(sys.argv[1:])
    people = [(row, person) for row, person in read_people() if not wanted or row["Name"] in wanted]
    unknown = wanted - {row["Name"] for row, _ in people}
    if unknown:
        sys.exit(f"people.tsv has no {', '.join(sorted(unknown))}")
    for sex, kind in ("w", "woman"), ("m", "man"):
        write(f"res/Figures/{kind}.skel", figures.bones(sex))
    for row, person in people:
        name, kind = row["Name"], row["Kind"]
        if kind in ("card", "head"):
            draw_head(f"{name}_head", person, row["Face"])
        if kind in ("card", "figure"):
            draw_figure(row, person)
        if kind == "card":
            draw_card(row, person)
        if kind == "puppet" or name in IN_STORIES:
            write(f"res/Atlas/puppet_{name}_Atlas.atlas", puppets.atlas(name, person))
            write(f"res/Live2D/{name}/{name}.puppet", puppets.puppet(name, person))


if __name__ == "__main__":
    main()

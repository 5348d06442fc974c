#!/usr/bin/env python3
"""Draws everybody of people.tsv, or those who are named, into the data folder:

    tools/people/make_people.py
    tools/people/make_people.py wenqing luoan

Each line of people.tsv is a person: parts, colours and two poses, one for the card and one for great moments. Someone
without a pose gets only a head. Faces, hair styles, outfits and things to wear are the files in parts/; a new file there
can be named at once. Nothing but Python is needed.
"""
import csv
import pathlib
import sys

from person import Person, colours, faces

HERE = pathlib.Path(__file__).parent
RESOURCES = HERE.parent.parent / "data" / "res"
PAINTS = ("Skin", "HairColor", "Tips", "Eyes", "Lips", "Main", "Light", "Trim", "Dark")
PLAYERS = ("lead_w", "lead_m")  # have a picture of every face, for chats
LEGS = ("upper_leg", "lower_leg", "shoe", "hips")


def read_people():
    with open(HERE / "people.tsv", encoding="utf-8") as file:
        for row in csv.DictReader(file, delimiter="\t", quoting=csv.QUOTE_NONE, restval=""):
            paints = colours(*(row[name] for name in PAINTS))
            yield row, Person(row["Sex"], row["Hair"], row["Outfit"], list(filter(None, row["Worn"].split(";"))), paints)


def write(path, picture):
    path.parent.mkdir(exist_ok=True)
    path.write_text(picture, encoding="utf-8")


def head(person, portrait):
    return person.svg(160, 160, "168 6 264 264", portrait)


def draw(row, person):
    name, face = row["Name"], row["Face"]
    portrait = person.draw("stand", face, without=LEGS)
    write(RESOURCES / "Atlas/people" / f"{name}_head.svg", head(person, portrait))
    for other in set(faces(person.sex)) - {face} if name in PLAYERS else ():
        write(RESOURCES / "Atlas/people" / f"{name}_{other}.svg", head(person, person.draw("stand", other, without=LEGS)))
    if not row["Pose"]:
        return
    write(RESOURCES / "Atlas/people" / f"{name}_half.svg", person.svg(512, 512, "104 0 392 392", portrait))
    # Room for raised arms: the feet stand at (360, 1016).
    for kind, shapes in (("RoleCard", person.draw(row["Pose"], face)),
                         ("Transitions", person.draw(row["Act"], row["ActFace"], row["Held"]))):
        write(RESOURCES / "Textures" / f"{kind}_{name}.svg", person.svg(720, 1080, "-60 -60 720 1080", shapes))


def main():
    wanted = set(sys.argv[1:])
    people = [(row, person) for row, person in read_people() if not wanted or row["Name"] in wanted]
    unknown = wanted - {row["Name"] for row, _ in people}
    if unknown:
        sys.exit(f"people.tsv has no {', '.join(sorted(unknown))}")
    for row, person in people:
        draw(row, person)


if __name__ == "__main__":
    main()

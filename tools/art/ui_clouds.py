"""The cloud that tells how a download went."""
from pen import INK, Pic


def cloud(name):
    p = Pic("bundles/uicommon", name, 320, 240)
    p.path("M84 206C38 206 14 178 16 146C18 116 42 98 68 98C72 54 112 24 156 26C196 28 224 52 234 84"
           "C274 80 304 106 304 144C304 182 276 206 240 206Z", ("v", 30, 210, "#ffffff", "#dff3ff@0.55", "#8fcdf5"), INK, 9)
    p.stroke("M92 92C100 62 126 46 154 46", "#ffffff", 10)
    for x in (96, 224):
        p.oval(x, 154, 17, 10, "#ffb3c4")
    return p


def pictures():
    happy = cloud("CloudHappy")
    happy.stroke("M110 130C114 114 134 114 138 130M182 130C186 114 206 114 210 130", INK, 9)
    happy.path("M132 150C140 186 180 186 188 150Z", "#c2344d", INK, 7)
    yield happy

    sad = cloud("CloudSad")
    for x in (124, 196):
        sad.oval(x, 128, 11, 14, INK)
        sad.circle(x + 4, 122, 4, "#ffffff")
    sad.stroke("M102 106L126 98M218 106L194 98", INK, 7)
    sad.stroke("M138 176C146 160 174 160 182 176", INK, 8)
    sad.path("M218 142C228 158 230 170 218 172C206 170 208 158 218 142Z", "#4db8f5", INK, 4)
    yield sad

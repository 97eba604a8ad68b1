"""What the player of a save has: without what only tells of times, looks and reports."""
import base64, json, re, sqlite3, struct
from datetime import datetime, timedelta

from actions import OWNED

NOISE = re.compile(r"_Backup$|^Device\.|^RecordAds|^PersonTest|^LoginJson|^TodayEnterGame|^SystemInfo|^Score|^ActivityRun_|^AutoPop|Shown"
                   r"|^LocalBehaviour|_RecordDays|RedPoint|Guide|Tutorial|tutorial|GetNew|NewGet|^OpenLevel$")


def values(folder):
    db = sqlite3.connect(folder / "preferences.db")
    try:
        return dict(db.execute("SELECT key, value FROM preferences"))
    finally:
        db.close()


def flat(saved):
    out = {}
    for key, value in saved.items():
        if NOISE.search(key):
            continue
        if key == "Level.Whole.StarsCount":
            raw = base64.b64decode(value)[1:]
            value = sum(struct.unpack(f"<{len(raw) // 4}i", raw[:len(raw) // 4 * 4]))
        elif isinstance(value, str) and value.startswith("{"):
            try:
                value = json.loads(value)
                if key.startswith("TaskInfo_"):  # one that hasn't begun is as good as none
                    value = [info["amount"] for info in value["infos"]]
                    if not any(value):
                        continue
                value = json.dumps(value, sort_keys=True)
            except ValueError:
                pass
        out[key] = value
    return out


def same(a, b, slack=timedelta(minutes=12)):
    """A reward that runs for some time begins when it is claimed: so much later is the same."""
    try:
        return a == b or abs(datetime.fromisoformat(a) - datetime.fromisoformat(b)) < slack
    except (TypeError, ValueError):
        return False


def difference(a, b):
    return {key: (a.get(key), b.get(key)) for key in sorted(a.keys() | b.keys()) if not same(a.get(key), b.get(key))}


def owned(state):
    """Which booster or prop a draw brings is chance, so they are counted together."""
    is_owned = re.compile("|".join(OWNED)).fullmatch
    out = {key: value for key, value in state.items() if is_owned(key) and value not in (0, "")}
    helpers = sum(json.loads(out.pop("PropData", "{}")).values())
    for key in [key for key in out if key.startswith("BoostNum_")]:
        helpers += out.pop(key)
    out["helpers"] = helpers
    ends = [str(out.pop(key)) for key in [key for key in out if key.startswith("boostUnlimitedEnd")]]
    now = datetime.fromisoformat(state["now"])
    minutes = sum(max(0, (datetime.fromisoformat(end) - now).total_seconds() / 60) for end in ends if end and end != "None")
    out["endless boosters"] = str(datetime(2000, 1, 1) + timedelta(minutes=minutes))
    if (out.get("UnlimitedLifeEndTime") or "") < state["now"]:
        out["UnlimitedLifeEndTime"] = ""
    return out


def show(changes, most=12):
    parts = [f"{key}: {' '.join(str(old).split())[:70]} -> {' '.join(str(new).split())[:70]}" for key, (old, new) in changes.items()]
    return "; ".join(parts[:most]) + (f"; and {len(parts) - most} more" if len(parts) > most else "")

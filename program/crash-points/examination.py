"""One action, crashed after each of its commits."""
import json, os, shutil, struct, subprocess, time
from datetime import datetime, timedelta

from actions import ACTIONS, MAP
from belongings import difference, flat, owned, show, values

ROBOT = os.path.abspath(os.environ.get("ROBOT", "build/play/bin/bubbles_robot"))


def play(folder, cloud, clock, orders, env=None, kill=False, seed=5):
    """Plays the orders; ended in order, or killed once all are done. Returns the log and whether all worked."""
    script = folder.with_suffix(".orders")
    script.write_text("\n".join([f"clock {clock}", f"seed {seed}", *orders, "say ALLDONE"] + ([] if kill else ["end"])) + "\n")
    log = folder.with_suffix(".log")
    with open(log, "wb") as out:
        process = subprocess.Popen([ROBOT, "--no-window", "--data", folder, "--cloud", cloud, "--script", script],
                                   stdout=out, stderr=subprocess.STDOUT, env={**os.environ, **(env or {})})
        limit = time.monotonic() + 180
        while process.poll() is None and time.monotonic() < limit:
            if kill and b"\nALLDONE" in log.read_bytes():
                break
            time.sleep(0.01)
        hung = process.poll() is None and not kill
        if process.poll() is None:
            process.kill()
        process.wait()
    text = log.read_text(errors="replace")
    return text + ("\nHUNG" if hung else ""), "\nALLDONE" in text


def later(clock, minutes):
    return (datetime.fromisoformat(clock) + timedelta(minutes=minutes)).isoformat(sep=" ")


def ends_of_commits(log):
    """A frame is a header of 24 bytes, whose second number is set when it ends a commit, and a page."""
    ends = [32]
    if len(log) < 32:
        return ends
    size = struct.unpack(">I", log[8:12])[0]
    for at in range(32, len(log) - size - 23, size + 24):
        if log[at + 8:at + 16] != log[16:24]:
            break
        if log[at + 4:at + 8] != bytes(4):
            ends.append(at + 24 + size)
    return ends


def pending_orders(notes):
    store = notes / "store.json" if notes else None
    return len(json.loads(store.read_text())["pending"]) if store and store.exists() else 0


class Examination:
    def __init__(self, name, save, work):
        self.one, self.work = ACTIONS[name], work
        self.base = work / "base"
        shutil.copytree(save, self.base, ignore=shutil.ignore_patterns("*.jsonl", "Log", "*-shm"))
        self.error = self.points = None
        log, done = play(self.base, f"{self.base}.cloud", self.one["since"], self.one["setup"])
        if not done:
            self.error = "its setup failed: " + log.strip()[-900:]
            return
        whole, notes = work / "whole", work / "notes"
        shutil.copytree(self.base, whole)
        for part in work.glob("base.cloud*"):
            shutil.copy(part, work / part.name.replace("base", "whole"))
        notes.mkdir()
        log, done = play(whole, f"{whole}.cloud", self.one["clock"], self.one["orders"], kill=True, env={
            "LD_PRELOAD": str(work.parent / "commits.so"), "CRASH_DATA": str(whole), "CRASH_CLOUD": f"{whole}.cloud", "CRASH_NOTES": str(notes)})
        if not done:
            self.error = "it failed: " + log.strip()[-900:]
            return
        self.log = (whole / "preferences.db-wal").read_bytes()
        self.find_points(sorted(notes.iterdir()))

    def find_points(self, notes):
        """Each commit with each version of the store's file that there was until the next one."""
        ends, self.points, last = ends_of_commits(self.log), [], notes[0] if notes else None
        for commit, end in enumerate(ends):
            versions = {}
            for note in [one for one in notes if (int(one.name.split(".")[1]) or 32) == end] or [last]:
                last = note
                store = note / "store.json" if note else None
                versions[store.read_bytes() if store and store.exists() else b""] = note
            self.points += [(commit, end, note) for note in versions.values()]

    def build(self, target, end, note):
        target.mkdir()
        shutil.copy(self.base / "preferences.db", target)
        if end > 32:
            (target / "preferences.db-wal").write_bytes(self.log[:end])
        for file in note.iterdir() if note else []:
            shutil.copy(file, f"{target}.cloud{file.name[5:]}" if file.name.startswith("CLOUD") else target)

    def has(self, target):
        return flat(values(target)) | {"now": self.one["clock"]}

    def try_again(self, target):
        """Until nothing more can be had. Where it isn't offered, the orders fail."""
        has = None
        while has != (has := owned(self.has(target))):
            for orders in self.one["again"]:
                play(target, f"{target}.cloud", later(self.one["clock"], 4), orders)
        return has

    def crash(self, index):
        commit, end, note = self.points[index]
        target = self.work / f"crash{index:03}"
        self.build(target, end, note)
        raw = {key: value for key, value in values(target).items() if not key.endswith("_Backup")}
        shutil.rmtree(target)
        self.build(target, end, note)
        log, done = play(target, f"{target}.cloud", later(self.one["clock"], 3), MAP)
        errors = [line for line in log.splitlines() if line.startswith("error") or "runtime error" in line]
        result = dict(commit=commit, pending=pending_orders(note), raw=raw, sound=done and not errors, errors=errors, after=self.has(target))
        if self.one["once"]:
            result["in the end"] = self.try_again(target)
        return result

    def is_a_draw(self, has):
        """Without a crash, other random numbers may bring the same."""
        if not hasattr(self, "draws"):
            self.draws = []
            for seed in range(100, 112):
                target = self.work / f"seed{seed}"
                shutil.copytree(self.base, target)
                play(target, f"{target}.cloud", self.one["clock"], self.one["orders"], seed=seed)
                self.draws.append(self.try_again(target))
        return any(not difference(has, draw) for draw in self.draws)

    def judge(self, results):
        """The kinds of all crash points, and the faults."""
        def off(a, b):
            return {key: pair for key, pair in difference(a, b).items() if not self.one["free"].fullmatch(key)}

        never, always, kinds, faults = results[0], results[-1], "", []
        has = [owned(flat(result["raw"]) | {"now": self.one["clock"]}) for result in results]
        changes = any(result["pending"] or difference(has[0], then) for result, then in zip(results, has))
        if not changes and not self.one["idle"]:
            faults.append("it gives and costs nothing; perhaps its setup has had it already")
        for index, result in enumerate(results):
            where = f"crash {index}, after commit {result['commit']}"
            if not result["sound"]:
                faults.append(f"{where}: the next start goes wrong: {result['errors'][:2]}")
            from_never, from_always = (off(owned(side["after"]), owned(result["after"])) for side in (never, always))
            kinds += "+" if not from_always else "-" if not from_never else "?"
            if kinds[-1] == "?" and not self.one["steps"]:
                faults.append(f"{where}: half done. Without the crash: {show(from_always)}")
            if self.one["once"]:
                gone = off(always["in the end"], result["in the end"])
                if gone and not self.is_a_draw(result["in the end"]):
                    kinds += "!"
                    faults.append(f"{where}: in the end he has other things: {show(gone)}")
        return kinds, faults



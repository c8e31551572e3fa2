"""Fights in the program itself, press by press: is there a throw of its dice that leads from one state to the next?

For programs that check the rules: whoever calls this has `fight`, which knows how a fight goes, on its path.
"""
import itertools
import os
import re
import shutil
import subprocess
from pathlib import Path

import fight
from compare import DICE, FOE, OUT
from rules import START, named

GAME = Path(os.environ['PROJECT']) / 'build/play/coverfell'
# Where `state FILE` has the values that game.cpp tells under these names
PATHS = {name: re.sub('^(hero|run)', r'game.\1', path) for name, path in
         re.findall(r'\{"(\w+)",\s+&([\w.]+)\}', (Path(__file__).parent / 'state_text.h').read_text())}
FOE_FIELDS = '''Cell Kind Person LocalLevel Level World Grade StatGrade Health HealthMax AttackBase Attack
AttackBonus DefenceBase DefenceBonus Defence Poisoned IsBoss'''.split()
HERO, PLACE = (1, 3), (2, 3)
SHOWN = 'Health Coins SkillPoints Energy Attack Defence ActionCode WeakenCount PoisonStackCount BurnTurns Experience'.split()
PRESSES = 4


def value(text):
    if text in ('true', 'false'):
        return text == 'true'
    if text.startswith('['):
        return [value(x) for x in text[1:-1].split(', ') if x]
    try:
        return float(text) if '.' in text else int(text)
    except ValueError:
        return text


class State:
    def __init__(self, path):
        lines = dict(line.rstrip('\n').split(' = ', 1) for line in open(path) if ' = ' in line)
        self.values = {name: value(lines[place]) for name, place in PATHS.items() if place in lines}
        self.values |= {'Poisoned': self.values['PoisonStackCount'] > 0, 'RegenerationOn': self.values['RegenerationTurns'] > 0}
        on, first, opens, dice, *_ = lines['game.fight'][1:-1].split(' ')
        self.fights, self.first_blow, self.opens, self.dice = on == 'true', first == 'true', opens == 'true', int(dice)
        self.foe = {name: value(text) for name, text in zip(FOE_FIELDS, lines['game.foe'][1:-1].split(' '))}


def prepared(state, monster):
    """The state of the fight as `fight` wants it."""
    _, kind, level, _ = monster.split('_')
    s = {name: x for name, x in state.values.items() if name in START}
    cells = [['-_0_0_0'] * 12 for _ in range(16)]
    cells[HERO[0]][HERO[1]], cells[PLACE[0]][PLACE[1]] = 'player_0_0_0', monster
    entry = dict(Column=PLACE[0], Row=PLACE[1], Kind=int(kind), LocalLevel=int(level),
                 Level=int(level) + 20 * (s['CurrentWorld'] - 1), Tier=0, State=0, StateTurns=0, Health=-1)
    other = dict(Column=9, Row=9, Kind=0, Level=99, State=0, StateTurns=0)
    s |= dict(CellText=cells, HeroColumn=HERO[0], HeroRow=HERO[1], TargetColumn=PLACE[0], TargetRow=PLACE[1],
              entries=[entry, other])
    if state.fights:
        s |= dict(inFight=True, PathLocked=True, newFight=False, firstExchange=state.first_blow, MonsterColumn=PLACE[0],
                  MonsterRow=PLACE[1], MonsterEntryIndex=0, savedCellColumns=[PLACE[0]], savedCellRows=[PLACE[1]],
                  savedCellTexts=['-_0_0_0'], **{own: state.foe[name] for name, own in FOE.items()})
    return named('journey', **s)


def same(new, after, fallen):
    """Is this the state that the program has?"""
    told = {name: new['GameState.' + name] for name in SHOWN}
    if any(abs(after.values[name] - x) >= 0.01 and not (name == 'Health' and after.values[name] <= 0 >= x)
           for name, x in told.items()):
        return False
    steady = [name for name in FOE if name not in ('Kind', 'LocalLevel', 'Poisoned', 'IsBoss')]
    changing = ('Health', 'Attack', 'Defence') if fallen else ()
    return all(after.foe[name] == new['GameState.' + FOE[name]] for name in steady if name not in changing)


def explained(before, after, monster):
    s, events = fight.open_fight('journey', prepared(before, monster), [] if before.fights else [0])
    if 'hero falls' in events:
        return after.values['Health'] in (s['GameState.Health'], max(s['GameState.Health'], 0))
    if 'throw' not in events:
        return False
    # When it is over after one blow, nobody tells any more which dice the monster had.
    sets = [before.dice] if before.fights else [after.dice] if after.fights else range(24)
    for dice in sets:
        rows = DICE['hero'][:2] + DICE['monster'][2 * dice:][:2]
        faces = [sorted(set(DICE['first' if i % 2 == 0 else 'second'][6 * row:][:6])) for i, row in enumerate(rows)]
        for thrown in itertools.product(*faces):
            new, more = fight.exchange('journey', s, thrown, [10])
            fallen = 'monster falls' in more
            if fallen:
                new, _ = fight.close_fight('journey', new)
            if same(new, after, fallen):
                return True
    return False


def play(folder, name, world, monster):
    """The states before the fight and after each press."""
    level = subprocess.run([OUT / 'game', 'draw', '......', '@k....', '......', '....b.'], capture_output=True, text=True,
                           env=os.environ | {'MONSTER': monster, 'WORLD': str(world)}).stdout
    (folder / f'{name}.level').write_text(level.strip())
    script = ['wait 70', 'key Escape', 'wait 20', 'uncover', 'wait 20', f'state {name}-0']
    for press in range(1, PRESSES + 1):
        # The first key only shows whom he meets.
        script += [*(['key Right', 'wait 40', 'key Right'] if press == 1 else ['tap 300 300']), 'wait 260',
                   f'state {name}-{press}']
    (folder / f'{name}.input').write_text('\n'.join(script))
    run = subprocess.run([GAME, '--headless', '--scene', 'JourneyBoard', '--level', f'{name}.level', '--seed', name.replace('-', ''),
                          '--input', f'{name}.input'], cwd=folder, capture_output=True, text=True)
    if run.returncode:
        print(name, 'the game fails', run.stderr[-300:])
    return [State(folder / f'{name}-{press}') for press in range(PRESSES + 1)]


def main():
    folder = OUT / 'binary'
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir(parents=True)
    fights = blows = wrong = 0
    for world, kind in itertools.product(range(1, 5), range(11)):
        if kind in (6, 7):
            continue  # hidden from the Warrior, or in a wall
        monster = f'mon_{kind}_{1 + (3 * kind + world) % 9}_{2 if kind == 10 else 0}'
        fights += 1
        for press, (before, after) in enumerate(itertools.pairwise(play(folder, f'{world}-{kind}', world, monster))):
            if before.values['Health'] <= 0 or press and not before.fights:
                break
            blows += 1
            if not explained(before, after, monster):
                wrong += 1
                print(f'{world}-{kind}, press {press + 1}: no throw leads from {before.values} to {after.values} {after.foe}')
    print(f'in the program: {fights} fights, {blows} exchanges, {wrong} that no throw explains')


if __name__ == '__main__':
    main()

import { assignFields, createReducer } from '#app/store/reducer.ts';
import type { LPLevelRecord } from './levels.ts';

/** A level of the child's path. Level 0 is the start of the road and has no other fields. */
export type LPLevel = Pick<LPLevelRecord, 'level'> & Partial<LPLevelRecord>;

interface LPState {
  /** The level after the last completed one. */
  currentLevel: number;
  previousLevel: number;
  /** -1 for none. */
  pressedLevel: number;
  /** The level from which the progress animation starts; -1 before the first animation. */
  animLevel: number;
  /** `animate-progress` after a game, until the avatar has moved to another level. */
  stage: 'start' | 'animate-progress';
  revision: number;
  levels: LPLevel[];
}

type LPAction =
  | { type: 'LPSetPressedLevel'; level: number }
  | { type: 'LPChangeStage'; stage: LPState['stage'] }
  | { type: 'LPSetCurrentLevelAnimated'; level: number }
  | { type: 'LPSetCurrentLevelAnimatedWithData'; level: number; data: LPLevel[] }
  | { type: 'LPSetCurrentLevelAndData'; level: number; data: LPLevel[] }
  | { type: 'LPSetAnimLevel'; level: number };

const initialState: LPState = {
  currentLevel: 0,
  previousLevel: 0,
  pressedLevel: -1,
  animLevel: -1,
  stage: 'start',
  revision: 0,
  levels: [{ level: 0 }],
};

const moveTo = (state: LPState, level: number): LPState => ({
  ...state,
  previousLevel: state.currentLevel,
  currentLevel: level,
});

const animateTo = (state: LPState, level: number): LPState => ({
  ...moveTo(state, level),
  animLevel: state.currentLevel,
  stage: 'animate-progress',
  pressedLevel: -1,
});

const publish = (state: LPState, levels: LPLevel[]): LPState => ({
  ...state,
  levels,
  revision: state.revision + 1,
});

export const lp = createReducer<LPState, LPAction>(initialState, {
  LPSetPressedLevel: (state, { level }) => ({ ...state, pressedLevel: level }),
  LPChangeStage: assignFields,
  LPSetCurrentLevelAnimated: (state, { level }) => animateTo(state, level),
  LPSetCurrentLevelAnimatedWithData: (state, { level, data }) =>
    publish(animateTo(state, level), data),
  LPSetCurrentLevelAndData: (state, { level, data }) => publish(moveTo(state, level), data),
  LPSetAnimLevel: (state, { level }) => ({ ...state, animLevel: level }),
});

type Cases<State, Action extends { type: string }> = {
  [Type in Action['type']]: (state: State, action: Extract<Action, { type: Type }>) => State;
};

/** Creates the reducer of a slice from one function for each action type. */
export function createReducer<State, Action extends { type: string }>(
  initialState: State,
  cases: Cases<State, Action>,
) {
  return (state: State = initialState, action: Action): State =>
    Object.hasOwn(cases, action.type)
      ? cases[action.type as Action['type']](state, action as never)
      : state;
}

export const assignFields = <
  State extends object,
  Fields extends Partial<State> & { type: string },
>(
  state: State,
  { type: _, ...fields }: Fields,
): State => ({ ...state, ...fields });

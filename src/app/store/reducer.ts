type Cases<State, Action extends { type: string }> = {
  [Type in Action['type']]: (state: State, action: Extract<Action, { type: Type }>) => State;
};

/** A slice's reducer from a table of what each action does; other actions change nothing. */
export function reducerOf<State, Action extends { type: string }>(
  initialState: State,
  cases: Cases<State, Action>,
) {
  return (state: State = initialState, action: Action): State =>
    Object.hasOwn(cases, action.type)
      ? cases[action.type as Action['type']](state, action as never)
      : state;
}

/** For actions whose fields are those of the slice. */
export const assign = <State extends object, Fields extends Partial<State> & { type: string }>(
  state: State,
  { type: _, ...fields }: Fields,
): State => ({ ...state, ...fields });

export interface MenuAction {
  id: string;
  title: string;
  /** One of the kit's icons. */
  icon?: string;
  /** The symbol in the system's own menu. */
  systemImage?: string;
  /** Any of "hidden", "disabled" and "destructive". */
  attributes?: string | string[];
  /** What a screen reader says. */
  discoverabilityTitle?: string;
}

/** The long-press menu, where the platform has none of its own. */
export interface ContextState {
  actions?: MenuAction[];
  title?: string;
  onPress?: (action: string) => void;
  /** Where on the screen the menu was opened; without it, the menu is closed. */
  touches?: { x: number; y: number };
}

export type ContextAction = { type: 'SetContextSettings' } & ContextState;

const initialState: ContextState = { actions: [], onPress: () => {} };

/** Takes the settings whole: what the action does not carry is gone afterwards. */
export function context(state: ContextState = initialState, action: ContextAction): ContextState {
  if (action.type !== 'SetContextSettings') return state;
  const { type: _, ...settings } = action;
  return settings;
}

export interface MenuAction {
  id: string;
  title: string;
  /** Icon of the design kit, for the app's own menu. */
  icon?: string;
  /** iOS system symbol, for the native menu. */
  systemImage?: string;
  /** Any of "hidden", "disabled" and "destructive". */
  attributes?: string | string[];
  /** Label for screen readers. */
  discoverabilityTitle?: string;
}

/** The long-press menu that the app draws itself, where it doesn't use the native one. */
export interface ContextState {
  actions?: MenuAction[];
  title?: string;
  onPress?: (action: string) => void;
  /** The touch that opened the menu; `undefined` while the menu is closed. */
  touches?: { x: number; y: number };
}

type ContextAction = { type: 'SetContextSettings' } & ContextState;

const initialState: ContextState = { actions: [], onPress: () => {} };

/** Clears the fields that the action lacks. */
export function context(state: ContextState = initialState, action: ContextAction): ContextState {
  if (action.type !== 'SetContextSettings') return state;
  const { type: _, ...settings } = action;
  return settings;
}

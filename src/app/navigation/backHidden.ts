import { createContext, useContext } from 'react';

/** True around pages that stand beside a list: they hide their back button. */
export const NavigationBackHiddenContext = createContext(false);
export const useNavigationBackHidden = (): boolean => useContext(NavigationBackHiddenContext);

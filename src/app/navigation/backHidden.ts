import { createContext, useContext } from 'react';

/** True for pages shown beside a list, which hide their back button. */
export const NavigationBackHiddenContext = createContext(false);
export const useNavigationBackHidden = (): boolean => useContext(NavigationBackHiddenContext);

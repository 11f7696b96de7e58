import { createContext, type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useIsPageFocused } from '#app/navigation/navigators/index.ts';
import { Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { SIDE_INSET } from '#packages/kavuni-ui/navigation/measures.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { PAGE_TOP } from './PageFrame.tsx';
import { useBackKey } from './useBackKey.ts';

/** Fits the longest list entry, which is a German one. */
const MIN_LIST_WIDTH = 308;
const MIN_PAGE_WIDTH = 280;

/**
 * Shows the page in a narrow window. Called by the entry of the active page: pressing it doesn't
 * navigate, so nothing else would show the page.
 */
export const ShowPageContext = createContext(() => {});

interface PanesProps {
  /** Route name of the page. */
  active: string;
  list: ReactNode;
  children: ReactNode;
}

/** A window as narrow as a phone shows only the list or the page. */
export function Panes({ active, list, children }: PanesProps) {
  const { width } = useWindowDimensions();
  const isNarrow = width < MIN_LIST_WIDTH + MIN_PAGE_WIDTH;
  const [isPageOpen, setPageOpen] = useState(false);
  const [previousActive, setPreviousActive] = useState(active);
  if (previousActive !== active) setPreviousActive(active);
  // When a wide window becomes narrow, keep showing the page: a form may be half filled in
  if (!isPageOpen && (previousActive !== active || !isNarrow)) setPageOpen(true);
  const hiddenPane = isNarrow && (isPageOpen ? 'list' : 'page');
  const showList = () => {
    Keyboard.dismiss();
    setPageOpen(false);
  };
  const closePage = hiddenPane === 'list' ? showList : undefined;
  useBackKey(useIsPageFocused() ? closePage : undefined);
  usePageChange(hiddenPane);
  return (
    <View style={styles.panes}>
      <View
        collapsable={false}
        aria-hidden={hiddenPane === 'list'}
        style={[
          isNarrow ? styles.fill : { width: Math.max(MIN_LIST_WIDTH, width / 3) },
          hiddenPane === 'list' && styles.hidden,
        ]}
      >
        <ShowPageContext.Provider value={() => setPageOpen(true)}>{list}</ShowPageContext.Provider>
      </View>
      <View
        collapsable={false}
        aria-hidden={hiddenPane === 'page'}
        style={[styles.fill, hiddenPane === 'page' && styles.hidden]}
      >
        {children}
        {closePage && (
          // The pages leave room for this button
          <View style={styles.back}>
            <Navigation.BackItem
              Icon={<Icon name="chevron-left" />}
              apperance="subtle"
              onPress={closePage}
            />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  fill: { flex: 1 },
  // With `display: 'none'`, open dialogs of the page would have no size and could not be closed
  hidden: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  back: {
    position: 'absolute',
    top: PAGE_TOP,
    left: SIDE_INSET,
    height: 64,
    justifyContent: 'center',
  },
});

import { createContext, type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePageInView } from '#app/navigation/navigators/index.ts';
import { Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { SIDE_INSET } from '#packages/kavuni-ui/navigation/measures.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { PAGE_TOP } from './PageFrame.tsx';
import { useBackKey } from './useBackKey.ts';

/** As wide as the longest German entry. */
const LIST_WIDTH = 308;
/** The width of a page on the smallest phone. */
const MIN_PAGE_WIDTH = 280;

/** Shows the page in a narrow window. For the entry of the active page, whose press doesn't navigate. */
export const ShowPageContext = createContext(() => {});

interface PanesProps {
  /** The route name of the page. */
  active: string;
  list: ReactNode;
  children: ReactNode;
}

/** A list with its page beside it. In a window as narrow as a phone, only one of them is shown. */
export function Panes({ active, list, children }: PanesProps) {
  const { width } = useWindowDimensions();
  const isNarrow = width < LIST_WIDTH + MIN_PAGE_WIDTH;
  const [isPageOpen, setPageOpen] = useState(false);
  const [previous, setPrevious] = useState(active);
  if (previous !== active) setPrevious(active);
  // When a wide window becomes narrow, keep showing the page: a form may be half filled in
  if (!isPageOpen && (previous !== active || !isNarrow)) setPageOpen(true);
  const hidden = isNarrow && (isPageOpen ? 'list' : 'page');
  const showList = () => {
    Keyboard.dismiss();
    setPageOpen(false);
  };
  const back = hidden === 'list' ? showList : undefined;
  useBackKey(usePageInView() ? back : undefined);
  usePageChange(hidden);
  return (
    <View style={styles.panes}>
      <View
        collapsable={false}
        aria-hidden={hidden === 'list'}
        style={[
          isNarrow ? styles.wide : { width: Math.max(LIST_WIDTH, width / 3) },
          hidden === 'list' && styles.hidden,
        ]}
      >
        <ShowPageContext.Provider value={() => setPageOpen(true)}>{list}</ShowPageContext.Provider>
      </View>
      <View
        collapsable={false}
        aria-hidden={hidden === 'page'}
        style={[styles.wide, hidden === 'page' && styles.hidden]}
      >
        {children}
        {back && (
          // The pages leave this place free
          <View style={styles.back}>
            <Navigation.BackItem
              Icon={<Icon name="chevron-left" />}
              apperance="subtle"
              onPress={back}
            />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  wide: { flex: 1 },
  // Not `display: 'none'`: open dialogs of the page would have no size, and nobody could close them
  hidden: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  back: {
    position: 'absolute',
    top: PAGE_TOP,
    left: SIDE_INSET,
    height: 64,
    justifyContent: 'center',
  },
});

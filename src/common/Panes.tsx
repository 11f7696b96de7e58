import { createContext, type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePageInView } from '#app/navigation/navigators/index.ts';
import { Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { SIDE_INSET } from '#packages/kavuni-ui/navigation/measures.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { PAGE_TOP } from './PageFrame.tsx';
import { useBackKey } from './useBackKey.ts';

/** As wide as the longest German entry. */
const LIST = 308;
/** What a page has on the smallest phone. */
const PAGE = 280;

/** For the entry of the page that is there already: nothing else would show it. */
export const ShowPageContext = createContext(() => {});

interface PanesProps {
  /** The name of the page. */
  active: string;
  list: ReactNode;
  children: ReactNode;
}

/** A list with its page beside it. A tablet's window may be as narrow as a phone: there it shows one of them. */
export function Panes({ active, list, children }: PanesProps) {
  const { width } = useWindowDimensions();
  const isNarrow = width < LIST + PAGE;
  const [isPageOpen, setPageOpen] = useState(false);
  const [known, setKnown] = useState(active);
  if (known !== active) setKnown(active);
  // Also for whoever makes a wide window narrow: the page may be half filled in
  if (!isPageOpen && (known !== active || !isNarrow)) setPageOpen(true);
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
          isNarrow ? styles.wide : { width: Math.max(LIST, width / 3) },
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
          // Pages beside a list keep this place free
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
  // Without `display: 'none'`, which takes the size of its dialogs too: nobody could close them
  hidden: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  back: {
    position: 'absolute',
    top: PAGE_TOP,
    left: SIDE_INSET,
    height: 64,
    justifyContent: 'center',
  },
});

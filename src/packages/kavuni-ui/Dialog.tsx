import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import { Modal, type ModalProps, StatusBar, StyleSheet } from 'react-native';
import { type Edge, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { usePageInView } from '#app/navigation/navigators/index.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { dialogOpened } from './press/eachFinger.ts';
import { secondPressGuard } from './press/secondPress.ts';

type DialogProps = Omit<ModalProps, 'supportedOrientations' | 'onDismiss'>;

/** An iPhone lets a dialog turn with the app only where it names all ways to hold the phone. */
const ORIENTATIONS: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
];
/** So long one that goes may take. Of one that goes with its page, nobody tells the end. */
const LEAVING = 1000;

/** Those that want to be open, in their order. */
const turns: (() => void)[] = [];
let leaving: ReturnType<typeof setTimeout> | undefined;

function hasGone(): void {
  if (!leaving) return;
  clearTimeout(leaving);
  leaving = undefined;
  turns.shift();
  turns[0]?.();
}

/** Calls `open` as soon as no other dialog is there. Gives the way to leave. */
function takeTurn(open: () => void): () => void {
  turns.push(open);
  if (turns[0] === open) open();
  return () => {
    if (turns[0] === open) leaving = setTimeout(hasGone, LEAVING);
    else turns.splice(turns.indexOf(open), 1);
  };
}

/**
 * An iPhone shows one at a time: what is opened before the last has gone would never come, and neither
 * would that of a covered page. What is open stays: one that still rises can't be closed.
 */
function useTurn(isWanted: boolean, isInView: boolean): boolean {
  const [isOpen, setOpen] = useState(false);
  const isComing = isWanted && (isInView || isOpen);
  useEffect(() => {
    if (!IS_IOS || !isComing) return;
    const leave = takeTurn(() => setOpen(true));
    return () => {
      setOpen(false);
      leave();
    };
  }, [isComing]);
  return IS_IOS ? isOpen && isWanted : isWanted && isInView;
}

const BELOW_STATUS_BAR: Edge[] = ['left', 'right', 'bottom'];

/** Newer versions of Android draw a dialog below the system's bars. It ends at them, as it did before. */
const BetweenBars = ({ edges, children }: { edges?: Edge[]; children: ReactNode }) => (
  <SafeAreaProvider>
    <SafeAreaView edges={edges} style={styles.full}>
      <SafeAreaProvider>{children}</SafeAreaProvider>
    </SafeAreaView>
  </SafeAreaProvider>
);

const InDialog = createContext(false);

/** Whatever lies over all of the screen: questions, sheets, pages of the web. */
export function Dialog({ visible = true, children, ...rest }: DialogProps) {
  if (useContext(InDialog))
    throw new Error('A dialog stands in another one: an iPhone would not close both.');
  const isOpen = useTurn(visible, usePageInView());
  useLayoutEffect(() => {
    if (!isOpen) return;
    // On Android the page may end at the bar that a dialog covers.
    const bar = StatusBar.currentHeight ?? 0;
    secondPressGuard.dialogChanged(bar);
    const dialogClosed = dialogOpened();
    return () => {
      secondPressGuard.dialogChanged(-bar);
      dialogClosed();
    };
  }, [isOpen]);
  const content = <InDialog.Provider value={true}>{children}</InDialog.Provider>;
  return (
    <Modal
      {...rest}
      visible={isOpen}
      // Android's bars then lie on the dimmed page, where they can be read in white and in black
      backdropColor={IS_ANDROID ? 'transparent' : undefined}
      supportedOrientations={ORIENTATIONS}
      onDismiss={hasGone}
    >
      {IS_ANDROID ? (
        <BetweenBars edges={rest.statusBarTranslucent ? BELOW_STATUS_BAR : undefined}>
          {content}
        </BetweenBars>
      ) : (
        content
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });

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
import { useIsPageFocused } from '#app/navigation/navigators/index.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { dialogOpened } from './press/eachFinger.ts';
import { secondPressGuard } from './press/secondPress.ts';

type DialogProps = Omit<ModalProps, 'supportedOrientations' | 'onDismiss'>;

/** On iOS, a modal rotates only to the orientations that it lists. */
const ORIENTATIONS: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
];
/**
 * After this time, a closing dialog is considered closed. `onDismiss` is not called for a dialog
 * that is unmounted with its page.
 */
const MAX_CLOSING_MS = 1000;

/** Each entry opens a dialog. Only the first dialog is open, or still closing. */
const dialogQueue: (() => void)[] = [];
let closingTimer: ReturnType<typeof setTimeout> | undefined;

function openNextDialog(): void {
  if (!closingTimer) return;
  clearTimeout(closingTimer);
  closingTimer = undefined;
  dialogQueue.shift();
  dialogQueue[0]?.();
}

/** Calls `open` when no other dialog is open. Returns a function to call when the dialog closes. */
function enqueueDialog(open: () => void): () => void {
  dialogQueue.push(open);
  if (dialogQueue[0] === open) open();
  return () => {
    if (dialogQueue[0] === open) closingTimer = setTimeout(openNextDialog, MAX_CLOSING_MS);
    else dialogQueue.splice(dialogQueue.indexOf(open), 1);
  };
}

/**
 * Returns whether to show the dialog now. iOS never shows a modal that opens before the previous
 * one has closed, or while its page is covered. On iOS, an open dialog stays open when its page gets
 * covered, since a modal can't be closed during its opening animation.
 */
function useIsShown(isRequested: boolean, isInView: boolean): boolean {
  const [isOpen, setOpen] = useState(false);
  const shouldOpen = isRequested && (isInView || isOpen);
  useEffect(() => {
    if (!IS_IOS || !shouldOpen) return;
    const leaveQueue = enqueueDialog(() => setOpen(true));
    return () => {
      setOpen(false);
      leaveQueue();
    };
  }, [shouldOpen]);
  return IS_IOS ? isOpen && isRequested : isRequested && isInView;
}

const EDGES_WITHOUT_TOP: Edge[] = ['left', 'right', 'bottom'];

/**
 * Newer Android versions draw dialogs behind the system bars. This keeps the content between the
 * bars, as on older versions.
 */
const BetweenBars = ({ edges, children }: { edges?: Edge[]; children: ReactNode }) => (
  <SafeAreaProvider>
    <SafeAreaView edges={edges} style={styles.full}>
      <SafeAreaProvider>{children}</SafeAreaProvider>
    </SafeAreaView>
  </SafeAreaProvider>
);

const InDialogContext = createContext(false);

/** Use this instead of React Native's `Modal`, for everything that covers the whole screen. */
export function Dialog({ visible = true, children, ...rest }: DialogProps) {
  if (useContext(InDialogContext))
    throw new Error('A Dialog must not be inside another one: iOS would not close both.');
  const isOpen = useIsShown(visible, useIsPageFocused());
  useLayoutEffect(() => {
    if (!isOpen) return;
    // On Android, touch coordinates in a dialog and on the page may differ by the height of the status bar
    const statusBarHeight = StatusBar.currentHeight ?? 0;
    secondPressGuard.dialogChanged(statusBarHeight);
    const dialogClosed = dialogOpened();
    return () => {
      secondPressGuard.dialogChanged(-statusBarHeight);
      dialogClosed();
    };
  }, [isOpen]);
  const content = <InDialogContext.Provider value={true}>{children}</InDialogContext.Provider>;
  return (
    <Modal
      {...rest}
      visible={isOpen}
      // Shows the dimmed page behind Android's system bars: the bars' icons are readable on it,
      // whether they are white or black
      backdropColor={IS_ANDROID ? 'transparent' : undefined}
      supportedOrientations={ORIENTATIONS}
      onDismiss={openNextDialog}
    >
      {IS_ANDROID ? (
        <BetweenBars edges={rest.statusBarTranslucent ? EDGES_WITHOUT_TOP : undefined}>
          {content}
        </BetweenBars>
      ) : (
        content
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });

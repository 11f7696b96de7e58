import { useEffect, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { leaveBoards } from '#app/actions.ts';
import { App, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { IS_X } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { Coverable } from '#common/Coverable.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { BoardPage } from '../components/BoardPage.tsx';
import { InputBar } from '../components/InputBar.tsx';
import { KeyboardPage } from '../components/KeyboardPage.tsx';
import { MorePopup } from '../components/MorePopup.tsx';
import { NavBar } from '../components/NavBar.tsx';
import { useIsLandscape } from '../measures.ts';
import { textToCardArray, wordsOf } from '../phrases.ts';
import { useBackKey } from '../useBackKey.ts';
import { RecentPhrases } from './RecentPhrases.tsx';

const { dispatch } = store;
const board = () => store.getState().aac;

function quit(): void {
  logEvent('aac:quit');
  dispatch(leaveBoards());
}

function goHome(): void {
  dispatch({ type: 'AACGoToHomePage' });
  logEvent('aac:gohome');
}

function isOnFirstPage(): boolean {
  const { dashboardPopUp, engine, gridHistory, options, pageData } = board();
  // The tools, the phrases and the keyboard lie over it: leaving them must not cost the sentence
  if (dashboardPopUp !== 'none' || gridHistory.at(-1)?.type) return false;
  return pageData !== undefined && engine?.boards[options.board]?.firstPage === pageData.id;
}

/** The boards' own app has nowhere to leave to. */
const leaveOrGoHome = App.select({
  kavuni(wish: 'home' | 'close') {
    if (wish === 'home' && !isOnFirstPage()) goHome();
    else quit();
  },
  default: goHome,
});

function toggleMore(): void {
  const isOpen = board().dashboardPopUp === 'morePopUp';
  logEvent(`aac:tools-pop-up:${isOpen ? 'close' : 'open'}`);
  dispatch({ type: 'AACUpdateDashboardPopUp', dashboardPopUp: isOpen ? 'none' : 'morePopUp' });
}

const goBack = () => dispatch({ type: 'AACHistoryGoBack' });

/** Typed words join the sentence, which is then said. */
function insert(typed: string): void {
  logEvent('aac:keyboardtext', { text: typed });
  const { cards, engine, inputHistory } = board();
  if (!typed || !engine) return;
  const items = textToCardArray(cards, wordsOf(typed), engine) ?? [];
  engine.speakQuery([...inputHistory, ...items]);
  dispatch({ type: 'AACInputPushPhrase', phrase: items });
}

/** The one working screen of the boards. */
export function Dashboard({ navigation }: ScreenProps) {
  const view = useAppSelector((state) => state.aac.gridHistory.at(-1)?.type);
  const hasPopup = useAppSelector((state) => state.aac.dashboardPopUp === 'morePopUp');
  const isLandscape = useIsLandscape();
  const [typed, setTyped] = useState('');
  const isButtonTouched = useRef(false);
  const closeForms = useRef<() => void>(undefined);

  useEffect(() => {
    if (IS_ANDROID) modules.KavuniUtils.offFullScreen();
    dispatch({ type: 'AACInputClear' });
  }, []);
  useBackKey(() => {
    if (!navigation.isFocused()) return false;
    if (board().gridHistory.length) return goBack();
    // The boards' own app is left as any other
    if (!IS_FAMILY_APP) return false;
    return quit();
  });

  const insertTyped = (text: string) => {
    insert(text);
    setTyped('');
  };
  /** Before a button of the bar acts, the page has its own title back. Tells whether there were any. */
  const closeOpenForms = () => {
    const close = closeForms.current;
    close?.();
    return close !== undefined;
  };
  return (
    <View style={[styles.screen, IS_X && !isLandscape && styles.belowNotch]}>
      <StatusBar barStyle="light-content" backgroundColor="black" hidden={IS_ANDROID} />
      <InputBar />
      <View
        onPointerDown={() => {
          isButtonTouched.current = true;
        }}
      >
        <NavBar
          onHomePress={(wish) => (closeOpenForms() ? goHome() : leaveOrGoHome(wish))}
          backButtonOverride={() => closeOpenForms() || goBack()}
          landscape={isLandscape}
          onMorePress={() => {
            closeOpenForms();
            toggleMore();
          }}
          onShortcutPress={({ onClick }) => {
            closeOpenForms();
            onClick(board().inputHistory);
          }}
          onClearPress={() => setTyped('')}
          onInsertPress={() => insertTyped(typed)}
          onSpeakPress={() =>
            board().engine?.speakQuery([{ type: 'keyboard', card: { text: typed } }])
          }
          textButtonsDisabled={!typed}
        />
      </View>
      <KeyboardAvoidingView
        enabled={IS_IOS && view === 'keyboard'}
        behavior="padding"
        style={styles.grid}
      >
        <Coverable isCovered={hasPopup}>
          {view === 'keyboard' ? (
            <KeyboardPage
              text={typed}
              onChange={setTyped}
              onEnd={insertTyped}
              isButtonTouched={isButtonTouched}
            />
          ) : view === 'recentPhrases' ? (
            <RecentPhrases />
          ) : (
            <BoardPage closeForms={closeForms} />
          )}
        </Coverable>
        {hasPopup && <MorePopup />}
      </KeyboardAvoidingView>
    </View>
  );
}

/** Where a link to the phrases leads: they open on the board below, which has a way on. */
export function PhrasesLink({ navigation }: ScreenProps) {
  useEffect(() => {
    dispatch({ type: 'AACPushHistory', pageType: 'recentPhrases' });
    navigation.goBack();
  }, [navigation]);
  return null;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  belowNotch: { paddingTop: 48 },
  grid: { flex: 1, backgroundColor: 'white' },
});

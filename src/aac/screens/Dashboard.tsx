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
import { removePunctuation, textToCardArray } from '../phrases.ts';
import { useSteadyBackKey } from '../useSteadyBackKey.ts';
import { RecentPhrases } from './RecentPhrases.tsx';

const { dispatch } = store;
const getBoardState = () => store.getState().aac;

function quit(): void {
  logEvent('aac:quit');
  dispatch(leaveBoards());
}

function goHome(): void {
  dispatch({ type: 'AACGoToHomePage' });
  logEvent('aac:gohome');
}

function isOnFirstPage(): boolean {
  const { dashboardPopUp, engine, gridHistory, options, pageData } = getBoardState();
  // If a tool is open, "Home" must close it, not leave the boards: that would clear the sentence
  if (dashboardPopUp !== 'none' || gridHistory.at(-1)?.type) return false;
  return pageData !== undefined && engine?.boards[options.board]?.firstPage === pageData.id;
}

/** In the standalone app, "Home" always opens the home page, since there is no app to return to. */
const leaveOrGoHome = App.select({
  kavuni(action: 'home' | 'close') {
    if (action === 'home' && !isOnFirstPage()) goHome();
    else quit();
  },
  default: goHome,
});

function toggleMore(): void {
  const isOpen = getBoardState().dashboardPopUp === 'morePopUp';
  logEvent(`aac:tools-pop-up:${isOpen ? 'close' : 'open'}`);
  dispatch({ type: 'AACUpdateDashboardPopUp', dashboardPopUp: isOpen ? 'none' : 'morePopUp' });
}

const goBack = () => dispatch({ type: 'AACHistoryGoBack' });

function addTypedText(typedText: string): void {
  logEvent('aac:keyboardtext', { text: typedText });
  const { cards, engine, inputHistory } = getBoardState();
  if (!typedText || !engine) return;
  const items = textToCardArray(cards, removePunctuation(typedText), engine) ?? [];
  engine.speakQuery([...inputHistory, ...items]);
  dispatch({ type: 'AACInputPushPhrase', phrase: items });
}

/** The main screen: the sentence, the navigation bar, and the board or a tool. */
export function Dashboard({ navigation }: ScreenProps) {
  const currentTool = useAppSelector((state) => state.aac.gridHistory.at(-1)?.type);
  const hasPopup = useAppSelector((state) => state.aac.dashboardPopUp === 'morePopUp');
  const isLandscape = useIsLandscape();
  const [typedText, setTypedText] = useState('');
  const isButtonTouched = useRef(false);
  const closePopupRef = useRef<() => void>(undefined);

  useEffect(() => {
    if (IS_ANDROID) modules.KavuniUtils.offFullScreen();
    dispatch({ type: 'AACInputClear' });
  }, []);
  useSteadyBackKey(() => {
    if (!navigation.isFocused()) return false;
    if (getBoardState().gridHistory.length) return goBack();
    // In the standalone app, Android handles the back button and leaves the app
    if (!IS_FAMILY_APP) return false;
    return quit();
  });

  const insertAndClear = (text: string) => {
    addTypedText(text);
    setTypedText('');
  };
  /** Also restores the page's title. Returns whether the popup was open. */
  const closeGrammarPopup = () => {
    const close = closePopupRef.current;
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
          onHomePress={(action) => (closeGrammarPopup() ? goHome() : leaveOrGoHome(action))}
          backButtonOverride={() => closeGrammarPopup() || goBack()}
          landscape={isLandscape}
          onMorePress={() => {
            closeGrammarPopup();
            toggleMore();
          }}
          onShortcutPress={({ onClick }) => {
            closeGrammarPopup();
            onClick(getBoardState().inputHistory);
          }}
          onClearPress={() => setTypedText('')}
          onInsertPress={() => insertAndClear(typedText)}
          onSpeakPress={() =>
            getBoardState().engine?.speakQuery([{ type: 'keyboard', card: { text: typedText } }])
          }
          textButtonsDisabled={!typedText}
        />
      </View>
      <KeyboardAvoidingView
        enabled={IS_IOS && currentTool === 'keyboard'}
        behavior="padding"
        style={styles.grid}
      >
        <Coverable isCovered={hasPopup}>
          {currentTool === 'keyboard' ? (
            <KeyboardPage
              text={typedText}
              onChange={setTypedText}
              onEndEditing={insertAndClear}
              isButtonTouched={isButtonTouched}
            />
          ) : currentTool === 'recentPhrases' ? (
            <RecentPhrases />
          ) : (
            <BoardPage closePopupRef={closePopupRef} />
          )}
        </Coverable>
        {hasPopup && <MorePopup />}
      </KeyboardAvoidingView>
    </View>
  );
}

/** Opened by links to the recent phrases. Opens them on the dashboard underneath, and closes itself. */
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

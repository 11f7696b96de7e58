import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  type TextInput,
  View,
} from 'react-native';
import { IS_IOS } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { useDelay } from '#common/useDelay.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import {
  ActionModal,
  Button,
  colors,
  Icon,
  TextButton,
  TextField,
} from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { switchSpeechUser } from '../../actions.ts';
import { ChildPicture } from '../../components/ChildPicture.tsx';
import { type Status, StatusModal } from '../../components/StatusModal.tsx';
import { useHasLandscapePages } from '../../lockOrientation.ts';
import { getSpeechImages } from '../../photos.ts';
import { updateUser } from '../../users.ts';
import { createChildAdder, renameChild } from './addChild.ts';

const logger = createLogger('speech.children');
const TEXT_PREFIX = 'kavuni.speech.pages.profile';
const MAX_NAME_LENGTH = 18;
const KEYBOARD_CLOSE_MS = 300;

/** Adds an invisible character after each "<", so that rich text shows the name as it was typed. */
const escapeTags = (name: string) => name.replaceAll('<', '<\u2060');

/** Removes the child from the app. The service keeps its data. */
async function disableChild(userId: string): Promise<void> {
  const { userList } = store.getState().speech;
  await updateUser(['is_disabled'], { userId, isDisabled: true });
  if (store.getState().speech.user.userId !== userId) return;
  const next = userList.find((user) => user.userId !== userId && !user.isDisabled);
  if (next) store.dispatch(switchSpeechUser(next));
}

type Request = 'save' | 'remove';

/** Adds a child. With a `userID`, renames or removes that child instead. */
export function UpsertUserPage({ navigation, params }: ScreenProps<{ userID?: string }>) {
  const { userID } = params;
  const isLandscape = useHasLandscapePages();
  const userList = useAppSelector((state) => state.speech.userList);
  const savedName = userList.find(({ userId }) => userId === userID)?.annotations.name ?? '';
  const [name, setName] = useState(savedName);
  const [status, setStatus] = useState<Status>('none');
  const [request, setRequest] = useState<Request>('save');
  const [isRemovalDialogOpen, setRemovalDialogOpen] = useState(false);
  const [newChild, setNewChild] = useState<SpeechUser>();
  const [addChild] = useState(createChildAdder);
  const nameInput = useRef<TextInput>(null);
  const delay = useDelay();
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(getSpeechImages());
  }, [dispatch]);
  useEffect(() => setName(savedName), [savedName]);

  const sendRequest = useOneAtATime(async (kind: Request) => {
    setRequest(kind);
    setStatus('progress');
    try {
      if (!userID) {
        logEvent('speech:addNewChild', { where: 'upsert' });
        setNewChild(await addChild(name));
      } else if (kind === 'remove') {
        logEvent('speech:removeChild');
        await disableChild(userID);
      } else {
        logEvent('speech:updateChild', { update: 'name' });
        await renameChild(userID, name);
      }
      setStatus('success');
    } catch (error) {
      logger.warn('failed to add, rename or remove a child:', error);
      setStatus('failure');
    }
  });

  const onSuccessShown = () => {
    setStatus(newChild ? 'message' : 'none');
    if (newChild) return;
    if (request === 'remove') navigation.goBack();
    else navigation.navigate('Main');
  };
  const startTest = () => {
    if (newChild) dispatch(switchSpeechUser(newChild));
    dispatch({ type: 'SpeechSetDontShowOpeningVideo', value: true });
    setStatus('none');
    navigation.navigate('DevelopmentalTest');
  };
  const skipTest = () => {
    setStatus('none');
    navigation.navigate('Main');
  };
  const openRemovalDialog = () => {
    const hadFocus = nameInput.current?.isFocused();
    Keyboard.dismiss();
    if (hadFocus) delay(() => setRemovalDialogOpen(true), KEYBOARD_CLOSE_MS);
    else setRemovalDialogOpen(true);
  };

  const canRemove = userID && userList.filter(({ isDisabled }) => !isDisabled).length > 1;
  const removeButton = canRemove ? (
    <TextButton
      title={t(`${TEXT_PREFIX}.addUser_tsx.remove`)}
      color="danger"
      testID="RemoveTextButton"
      onPress={openRemovalDialog}
    />
  ) : (
    <View />
  );
  const mainButton = (
    <Button
      title={t(
        userID
          ? `${TEXT_PREFIX}.addUser_tsx.editDailyGoal`
          : 'kavuni.shared.developmentalTest.disorders_tsx.continue',
      )}
      testID="setADailyGoal"
      fullWidth={!isLandscape}
      RightIcon={<Icon name="arrow-right" />}
      style={!isLandscape && styles.purple}
      onPress={() =>
        userID
          ? navigation.navigate('SetGoal', { name, userId: userID, ref: 'multi-kid' })
          : sendRequest('save')
      }
    />
  );
  const nameField = (
    <TextField
      inputRef={nameInput}
      title={t(`${TEXT_PREFIX}.upsertUser_tsx.childName`)}
      placeholder={t(`${TEXT_PREFIX}.addUser_tsx.typeAName`)}
      testID="typeAName"
      autoFocus
      maxLength={MAX_NAME_LENGTH}
      value={name}
      onChangeText={setName}
      fullwidth
    />
  );
  const picture = (
    <ChildPicture userId={userID ?? newChild?.userId} size={96} style={styles.picture} />
  );

  return (
    <PageFrame
      title={t(
        userID ? `${TEXT_PREFIX}.addUser_tsx.editChild` : `${TEXT_PREFIX}.addUser_tsx.newChild`,
      )}
      right={
        <TextButton
          size="small"
          title={t(`${TEXT_PREFIX}.addUser_tsx.done`)}
          testID="doneButton"
          onPress={() => sendRequest('save')}
        />
      }
    >
      <KeyboardAvoidingView enabled={IS_IOS} behavior="padding" style={styles.full}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={isLandscape ? styles.landscape : styles.content}
        >
          {picture}
          {isLandscape ? (
            <View style={styles.full}>
              {nameField}
              <View style={styles.row}>
                {removeButton}
                {mainButton}
              </View>
            </View>
          ) : (
            <>
              {nameField}
              {removeButton}
            </>
          )}
        </ScrollView>
        {!isLandscape && <View style={styles.foot}>{mainButton}</View>}
      </KeyboardAvoidingView>
      <ActionModal
        visible={isRemovalDialogOpen}
        title={t(`${TEXT_PREFIX}.upsertUser_tsx.removeChild`)}
        subtitle={t(`${TEXT_PREFIX}.upsertUser_tsx.WillBeDeletedAndThisCanTBeUndoneAreYouSure`, {
          name: escapeTags(name) || t(`${TEXT_PREFIX}.upsertUser_tsx.thisChild`),
        })}
        actions={[
          {
            id: 'remove',
            title: t(`${TEXT_PREFIX}.addUser_tsx.remove`),
            color: 'danger',
            testID: 'RemovePopupButton',
          },
          {
            id: 'cancel',
            title: t(`${TEXT_PREFIX}.switchUser_tsx.cancel`),
            type: 'textButton',
            color: 'textPrimary',
          },
        ]}
        onOutsidePress={() => setRemovalDialogOpen(false)}
        onSelect={(id) => {
          setRemovalDialogOpen(false);
          if (id === 'remove') sendRequest('remove');
        }}
      />
      {status === 'failure' ? (
        <StatusModal
          status={status}
          title={t(`${TEXT_PREFIX}.upsertUser_tsx.noConnection`)}
          subtitle={t(`${TEXT_PREFIX}.upsertUser_tsx.checkConnection`)}
          positiveTitle={t(`${TEXT_PREFIX}.upsertUser_tsx.tryAgain`)}
          negativeTitle={t(`${TEXT_PREFIX}.switchUser_tsx.cancel`)}
          onPressPositive={() => sendRequest(request)}
          onPressNegative={() => setStatus('none')}
          onClose={onSuccessShown}
        />
      ) : (
        <StatusModal
          status={status}
          subtitle={
            name
              ? t(`${TEXT_PREFIX}.upsertUser_tsx.takeTheTest`, { name: escapeTags(name) })
              : t(`${TEXT_PREFIX}.upsertUser_tsx.takeTheTestUnnamed`)
          }
          positiveTitle={t('boarding.yes')}
          negativeTitle={t('boarding.no')}
          onPressPositive={startTest}
          onPressNegative={skipTest}
          onClose={onSuccessShown}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  content: { alignItems: 'center', gap: 16, paddingVertical: 24 },
  landscape: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 16,
    padding: 32,
  },
  picture: { borderWidth: 2, borderColor: colors.grayscale.b2mid },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    padding: 16,
  },
  foot: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  purple: { backgroundColor: colors.brand.purple },
});

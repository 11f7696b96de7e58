import { useEffect, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import {
  Button,
  Icon,
  Row,
  SelectionGroup,
  TextButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { refreshUsers, switchSpeechUser } from '../../actions.ts';
import { ChildPicture } from '../../components/ChildPicture.tsx';

const TEXTS = 'kavuni.speech.pages.profile.switchUser_tsx';

/** The parent chooses whose app it is, or whom to change. */
export function SwitchUserPage({ navigation }: ScreenProps) {
  const userList = useAppSelector((state) => state.speech.userList);
  const activeId = useAppSelector((state) => state.speech.user.userId);
  const [selected, select] = useState(activeId);
  const [isEditing, setEditing] = useState(false);
  const { primary } = useTheme();
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(refreshUsers());
  }, [dispatch]);

  const entries = userList
    .filter(({ isDisabled }) => !isDisabled)
    .map(({ userId, annotations }) => ({
      value: userId,
      title: annotations.name || t('kavuni.speech.components.settingsList_tsx.myChild'),
      LeftElement: <ChildPicture userId={userId} size={56} style={styles.picture} />,
    }));

  const choose = (id: string) => {
    select(id);
    const user = userList.find(({ userId }) => userId === id);
    if (user) dispatch(switchSpeechUser(user));
    navigation.goBack();
  };
  const edit = (userID: string) => {
    select(userID);
    logEvent('speech:switchUser:editChild');
    navigation.navigate('UpsertUser', { userID });
  };
  const add = () => {
    logEvent('speech:switchUser:addChild');
    navigation.navigate('UpsertUser', { userID: undefined });
  };

  return (
    <PageFrame
      title={t(isEditing ? `${TEXTS}.edit` : `${TEXTS}.selectAChild`)}
      icon="xmark"
      right={
        <TextButton
          size="small"
          title={t(isEditing ? `${TEXTS}.cancel` : `${TEXTS}.edit`)}
          testID={isEditing ? 'cancelButton' : 'editButton'}
          onPress={() => setEditing(!isEditing)}
        />
      }
    >
      {!IS_IPAD_OS && <StatusBar barStyle="light-content" />}
      <ScrollView style={styles.list}>
        {isEditing ? (
          entries.map(({ value, ...entry }, index) => (
            <Row
              key={value}
              {...entry}
              testID={`edit-user-${index}`}
              accessibilityRole="button"
              divider="bottom"
              isSelected={value === selected}
              RightElement={<Icon name="chevron-right" size={24} color={primary} />}
              onPress={() => edit(value)}
            />
          ))
        ) : (
          <SelectionGroup
            items={entries.map((entry, index) => ({ ...entry, testID: `switch-user-${index}` }))}
            value={selected}
            onChange={choose}
          />
        )}
      </ScrollView>
      {!isEditing && (
        <View style={styles.add}>
          <Button
            title={t(`${TEXTS}.addNewChild`)}
            testID="addNewChild"
            fullWidth={!IS_IPAD_OS}
            onPress={add}
          />
        </View>
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  picture: { marginRight: 16 },
  list: { flex: 1 },
  add: { alignItems: 'center', paddingHorizontal: 16, paddingTop: 16, paddingBottom: 32 },
});

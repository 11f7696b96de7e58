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

const TEXT_PREFIX = 'kavuni.speech.pages.profile.switchUser_tsx';

/** Lets the parent choose the active child, or a child to edit. */
export function SwitchUserPage({ navigation }: ScreenProps) {
  const userList = useAppSelector((state) => state.speech.userList);
  const activeId = useAppSelector((state) => state.speech.user.userId);
  const [selectedId, setSelected] = useState(activeId);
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

  const switchChild = (id: string) => {
    setSelected(id);
    const user = userList.find(({ userId }) => userId === id);
    if (user) dispatch(switchSpeechUser(user));
    navigation.goBack();
  };
  const editChild = (userID: string) => {
    setSelected(userID);
    logEvent('speech:switchUser:editChild');
    navigation.navigate('UpsertUser', { userID });
  };
  const addChild = () => {
    logEvent('speech:switchUser:addChild');
    navigation.navigate('UpsertUser', { userID: undefined });
  };

  return (
    <PageFrame
      title={t(isEditing ? `${TEXT_PREFIX}.edit` : `${TEXT_PREFIX}.selectAChild`)}
      icon="xmark"
      right={
        <TextButton
          size="small"
          title={t(isEditing ? `${TEXT_PREFIX}.cancel` : `${TEXT_PREFIX}.edit`)}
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
              isSelected={value === selectedId}
              RightElement={<Icon name="chevron-right" size={24} color={primary} />}
              onPress={() => editChild(value)}
            />
          ))
        ) : (
          <SelectionGroup
            items={entries.map((entry, index) => ({ ...entry, testID: `switch-user-${index}` }))}
            value={selectedId}
            onChange={switchChild}
          />
        )}
      </ScrollView>
      {!isEditing && (
        <View style={styles.addChild}>
          <Button
            title={t(`${TEXT_PREFIX}.addNewChild`)}
            testID="addNewChild"
            fullWidth={!IS_IPAD_OS}
            onPress={addChild}
          />
        </View>
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  picture: { marginRight: 16 },
  list: { flex: 1 },
  addChild: { alignItems: 'center', paddingHorizontal: 16, paddingTop: 16, paddingBottom: 32 },
});

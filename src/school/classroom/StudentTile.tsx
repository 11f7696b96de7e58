import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import type { Child } from '#messages/generated/apipb/child.ts';
import { colors, Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { colorOf, nameOf } from '../students.ts';

const SIZE = 96;

function shortened(name: string): string {
  const letters = [...name];
  return letters.length > 20 ? `${letters.slice(0, 17).join('')}...` : name;
}

interface StudentTileProps {
  student: Child;
  isEditing: boolean;
  onPress: (student: Child) => void;
}

export const StudentTile = memo(function StudentTile({
  student,
  isEditing,
  onPress,
}: StudentTileProps) {
  const name = nameOf(student);
  return (
    <Pressable
      testID="student"
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={() => onPress(student)}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <ChildAvatar size={SIZE} mode="text" name={name} color={colorOf(student)} />
      {isEditing && (
        <View style={[styles.disc, styles.veil]}>
          <Icon name="edit" size={36} color="white" />
        </View>
      )}
      <KavuniText style={styles.name}>{shortened(name)}</KavuniText>
    </Pressable>
  );
});

export const AddTile = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable
    testID="addStudentTile"
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
  >
    <View style={[styles.disc, styles.add]}>
      <Icon name="plus" size={36} color={colors.brand.blue} />
    </View>
    <KavuniText style={[styles.name, styles.blue]}>{title}</KavuniText>
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { width: 112, alignItems: 'center', marginBottom: 24 },
  pressed: { opacity: 0.6 },
  disc: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  veil: { position: 'absolute', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  add: { backgroundColor: colors.grayscale.b1mid },
  name: { marginTop: 8, fontFamily: 'Nunito-Bold', fontSize: 16, textAlign: 'center' },
  blue: { color: colors.brand.blue },
});

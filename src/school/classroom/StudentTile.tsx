import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { colors, Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';

const SIZE = 96;

function shorten(name: string): string {
  const letters = [...name];
  return letters.length > 20 ? `${letters.slice(0, 17).join('')}...` : name;
}

interface StudentTileProps {
  id: string;
  name: string;
  color: string;
  isEditing: boolean;
  onPress: (id: string) => void;
}

/**
 * Takes single values instead of the `Child`: each refresh of the account creates new `Child`
 * objects, for which `memo` would render all tiles again.
 */
export const StudentTile = memo(function StudentTile({
  id,
  name,
  color,
  isEditing,
  onPress,
}: StudentTileProps) {
  return (
    <Pressable
      testID="student"
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={() => onPress(id)}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <ChildAvatar size={SIZE} mode="text" name={name} color={color} />
      {isEditing && (
        <View style={[styles.circle, styles.editOverlay]}>
          <Icon name="edit" size={36} color="white" />
        </View>
      )}
      <KavuniText style={styles.name}>{shorten(name)}</KavuniText>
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
    <View style={[styles.circle, styles.addCircle]}>
      <Icon name="plus" size={36} color={colors.brand.blue} />
    </View>
    <KavuniText style={[styles.name, styles.blue]}>{title}</KavuniText>
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { width: 112, alignItems: 'center', marginBottom: 24 },
  pressed: { opacity: 0.6 },
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  editOverlay: { position: 'absolute', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  addCircle: { backgroundColor: colors.grayscale.b1mid },
  name: { marginTop: 8, fontFamily: 'Nunito-Bold', fontSize: 16, textAlign: 'center' },
  blue: { color: colors.brand.blue },
});

import { memo, type ReactNode, useCallback, useEffect, useRef } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { colors } from '#app/constants/layout.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { moveWhenDrawn } from '#common/moveWhenDrawn.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';

const TEXTS = 'kavuni.family.settings.child_tsx';
const RING = '#f2f2f2';
/** Where a family may have any number, the way to a further one always shows. */
const MOST_CHILDREN = Edition.select({ corvanta: Number.POSITIVE_INFINITY, default: 2 });

function shortened(name: string): string {
  const letters = [...name];
  return letters.length > 10 ? `${letters.slice(0, 7).join('')}...` : name;
}

interface TileProps {
  label: string;
  isShown?: boolean;
  testID: string;
  onPress: () => void;
  onPlace?: (place: LayoutRectangle) => void;
  children: ReactNode;
}

const Tile = ({ label, isShown, testID, onPress, onPlace, children }: TileProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ selected: isShown }}
    testID={testID}
    onPress={onPress}
    onLayout={({ nativeEvent }) => onPlace?.(nativeEvent.layout)}
    style={({ pressed }) => [styles.tile, pressed && { opacity: 0.6 }]}
  >
    {children}
  </Pressable>
);

interface ChildTileProps {
  id: string;
  name: string;
  color?: string;
  isShown: boolean;
  note?: string;
  onPress: (id: string) => void;
  onPlace: (id: string, place: LayoutRectangle) => void;
}

/** A school has a hundred, and each letter of a name draws the page anew. */
const ChildTile = memo(function ChildTile({
  id,
  name,
  color,
  isShown,
  note,
  onPress,
  onPlace,
}: ChildTileProps) {
  return (
    <Tile
      testID={`child-${id}`}
      label={name}
      isShown={isShown}
      onPress={() => onPress(id)}
      onPlace={(place) => onPlace(id, place)}
    >
      <ChildAvatar
        size={96}
        color={color || colors.azure}
        style={{ borderWidth: 3, borderColor: isShown ? colors.azure : RING }}
      />
      <KavuniText style={styles.name}>{shortened(name)}</KavuniText>
      {note && (
        <KavuniText variant="caption" style={styles.blue}>
          {note}
        </KavuniText>
      )}
    </Tile>
  );
});

interface ChildTilesProps {
  /** Those that the family has not removed. */
  list: Child[];
  /** On display. */
  shownId?: string;
  /** The one that the app is about. */
  activeId?: string;
  onPress: (id: string) => void;
  onAdd: () => void;
}

export function ChildTiles({ list, shownId, activeId, onPress, onAdd }: ChildTilesProps) {
  const add = t(
    `${TEXTS}.${Edition.select({ school: 'addStudent', default: 'addChild' } as const)}`,
  );
  const scroller = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef(new Map<string, LayoutRectangle>());
  const shown = useRef(shownId);
  shown.current = shownId;
  const reveal = useCallback((animated: boolean) => {
    const place = places.current.get(shown.current ?? '');
    if (!place || !width.current) return;
    const x = Math.max(0, place.x + (place.width - width.current) / 2);
    moveWhenDrawn(() => scroller.current?.scrollTo({ x, animated }));
  }, []);
  const keepPlace = useCallback(
    (id: string, place: LayoutRectangle) => {
      places.current.set(id, place);
      if (id === shown.current) reveal(false);
    },
    [reveal],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: it says when to follow
  useEffect(() => reveal(true), [shownId, reveal]);

  return (
    <ScrollView
      ref={scroller}
      horizontal
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
        reveal(false);
      }}
      contentContainerStyle={styles.row}
      showsHorizontalScrollIndicator={false}
    >
      {list.map(({ id, firstName, childInfo }) => (
        <ChildTile
          key={id}
          id={id}
          name={firstName}
          color={childInfo.color}
          isShown={id === shownId}
          note={id === activeId ? t(`${TEXTS}.active`) : undefined}
          onPress={onPress}
          onPlace={keepPlace}
        />
      ))}
      {list.length < MOST_CHILDREN && (
        <Tile testID="addChild" label={add} onPress={onAdd}>
          <View style={styles.add}>
            <Icon name="plus" size={36} color={colors.azure} />
          </View>
          <KavuniText style={[styles.name, styles.blue]}>{add}</KavuniText>
        </Tile>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'center', padding: 16 },
  tile: { alignItems: 'center', minWidth: 112, marginHorizontal: 8 },
  add: {
    width: 96,
    height: 96,
    borderRadius: 48,
    borderWidth: 3,
    borderColor: RING,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { marginTop: 4, fontFamily: 'Nunito-Bold', fontSize: 16 },
  blue: { color: colors.azure },
});

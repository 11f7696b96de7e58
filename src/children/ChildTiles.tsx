import { memo, type ReactNode, useCallback, useEffect, useRef } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { colors } from '#app/constants/layout.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { scrollToNewContent } from '#common/scrollToNewContent.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';

const TEXT_PREFIX = 'kavuni.family.settings.child_tsx';
const RING_COLOR = '#f2f2f2';
/** From this number of children on, the tile for adding one is hidden. */
const MAX_CHILDREN = Edition.select({ corvanta: Number.POSITIVE_INFINITY, default: 2 });

function shortenName(name: string): string {
  const letters = [...name];
  return letters.length > 10 ? `${letters.slice(0, 7).join('')}...` : name;
}

interface TileProps {
  label: string;
  isShown?: boolean;
  testID: string;
  onPress: () => void;
  onLayoutChange?: (layout: LayoutRectangle) => void;
  children: ReactNode;
}

const Tile = ({ label, isShown, testID, onPress, onLayoutChange, children }: TileProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ selected: isShown }}
    testID={testID}
    onPress={onPress}
    onLayout={({ nativeEvent }) => onLayoutChange?.(nativeEvent.layout)}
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
  onLayoutChange: (id: string, layout: LayoutRectangle) => void;
}

/** Memoised: each letter typed into a name renders the page, and a school has many students. */
const ChildTile = memo(function ChildTile({
  id,
  name,
  color,
  isShown,
  note,
  onPress,
  onLayoutChange,
}: ChildTileProps) {
  return (
    <Tile
      testID={`child-${id}`}
      label={name}
      isShown={isShown}
      onPress={() => onPress(id)}
      onLayoutChange={(layout) => onLayoutChange(id, layout)}
    >
      <ChildAvatar
        size={96}
        color={color || colors.azure}
        style={{ borderWidth: 3, borderColor: isShown ? colors.azure : RING_COLOR }}
      />
      <KavuniText style={styles.name}>{shortenName(name)}</KavuniText>
      {note && (
        <KavuniText variant="caption" style={styles.blue}>
          {note}
        </KavuniText>
      )}
    </Tile>
  );
});

interface ChildTilesProps {
  /** Children that have not been removed. */
  list: Child[];
  /** The child whose settings the page shows. */
  shownId?: string;
  /** The child that is selected in the app. */
  activeId?: string;
  onPress: (id: string) => void;
  onAdd: () => void;
}

export function ChildTiles({ list, shownId, activeId, onPress, onAdd }: ChildTilesProps) {
  const addLabel = t(
    `${TEXT_PREFIX}.${Edition.select({ school: 'addStudent', default: 'addChild' } as const)}`,
  );
  const scroller = useRef<ScrollView>(null);
  const viewWidth = useRef(0);
  const tileLayouts = useRef(new Map<string, LayoutRectangle>());
  const latestShownId = useLatest(shownId);
  const scrollToShown = useCallback((animated: boolean) => {
    const layout = tileLayouts.current.get(latestShownId.current ?? '');
    if (!layout || !viewWidth.current) return;
    const x = Math.max(0, layout.x + (layout.width - viewWidth.current) / 2);
    scrollToNewContent(() => scroller.current?.scrollTo({ x, animated }));
  }, []);
  const saveLayout = useCallback(
    (id: string, layout: LayoutRectangle) => {
      tileLayouts.current.set(id, layout);
      if (id === latestShownId.current) scrollToShown(false);
    },
    [scrollToShown],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls whenever `shownId` changes
  useEffect(() => scrollToShown(true), [shownId, scrollToShown]);

  return (
    <ScrollView
      ref={scroller}
      horizontal
      onLayout={({ nativeEvent }) => {
        viewWidth.current = nativeEvent.layout.width;
        scrollToShown(false);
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
          note={id === activeId ? t(`${TEXT_PREFIX}.active`) : undefined}
          onPress={onPress}
          onLayoutChange={saveLayout}
        />
      ))}
      {list.length < MAX_CHILDREN && (
        <Tile testID="addChild" label={addLabel} onPress={onAdd}>
          <View style={styles.add}>
            <Icon name="plus" size={36} color={colors.azure} />
          </View>
          <KavuniText style={[styles.name, styles.blue]}>{addLabel}</KavuniText>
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
    borderColor: RING_COLOR,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { marginTop: 4, fontFamily: 'Nunito-Bold', fontSize: 16 },
  blue: { color: colors.azure },
});

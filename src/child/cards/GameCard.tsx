import { memo, type ReactNode, useRef, useState } from 'react';
import { Animated, type PressableProps, StyleSheet, View } from 'react-native';
import { navigationPush, openGameSettings } from '#app/actions.ts';
import {
  CHILD_CARD_BORDER_RADIUS,
  CHILD_CARD_MARGIN,
  CHILD_CARD_MARGIN_INNER,
  CHILD_CARD_SIZE,
} from '#app/constants/layout.ts';
import type { MenuAction } from '#app/context/slice.ts';
import { url } from '#app/navigation/address.ts';
import { openTeacher } from '#app/navigation/appSwitch.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { ContextMenu, type MenuProps } from '#common/contextMenu/ContextMenu.tsx';
import { FirstImage } from '#common/FirstImage.tsx';
import { gameImageUrls } from '#games/pictures.ts';
import type { GameRecord } from '#games/record.ts';
import { isGameNew } from '#games/records.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { play, withFrame } from '../play.ts';
import { ActionButton } from './ActionButton.tsx';
import { Card } from './Card.tsx';
import { NewBadge } from './NewBadge.tsx';
import { usePressScale } from './usePressScale.ts';

interface GameCardProps {
  game: GameRecord;
  color?: string;
  index: number;
  onPress?: (gameId: string, index: number) => void;
}

const menuActions = ({ labels }: GameRecord): MenuAction[] => [
  {
    id: 'play',
    title: t('kavuni.child.components.game_tsx.play'),
    systemImage: 'play.fill',
    icon: 'play',
  },
  ...(labels['no-settings'] === 'yes' || labels['native-aac'] === 'yes'
    ? []
    : [
        {
          id: 'settings',
          title: t('kavuni.child.components.game_tsx.settings'),
          systemImage: 'gear',
          icon: 'gear',
        },
      ]),
  {
    id: 'report',
    title: t('kavuni.child.components.game_tsx.report'),
    systemImage: 'exclamationmark.bubble',
    icon: 'exclamationmark-circle',
  },
];

/** Returns the part of the card that stays visible while the system's menu is open. */
const visiblePathOf = (width: number, height: number) => {
  const [w, h, m] = [width - CHILD_CARD_MARGIN, height - CHILD_CARD_MARGIN, CHILD_CARD_MARGIN];
  return {
    simple: {
      type: 'rounded',
      rect: [
        [w / 2 - h / 2 + m / 2, m / 2],
        [w, h],
      ],
      cornerRadius: CHILD_CARD_BORDER_RADIUS,
    },
  };
};

const playGrownUpsOnlySound = () => {
  if (deviceinfo.edition === 'kavuni') KavuniSoundController.grownUpsOnly();
};

interface GameButtonProps extends PressableProps {
  game: GameRecord;
  children: ReactNode;
}

function GameButton({ game, children, ...rest }: GameButtonProps) {
  const { scaled, press, release } = usePressScale();
  return (
    <Pressable
      testID={`game-${game.gameId}`}
      accessibilityRole="button"
      accessibilityLabel={game.visibleName}
      onPressIn={() => press()}
      onPressOut={() => release()}
      {...rest}
    >
      <Animated.View style={scaled}>{children}</Animated.View>
    </Pressable>
  );
}

/** A tap starts the game. A long press opens a menu, except on books. */
export const GameCard = memo(({ game, color = '', index, onPress }: GameCardProps) => {
  const dispatch = useAppDispatch();
  const picture = useRef<View>(null);
  const [visiblePath, setVisiblePath] = useState<object>();
  const { gameId, uniqueName, visibleName, logo } = game;
  const pictures = gameImageUrls(game, logo);

  const start = () => {
    KavuniSoundController.openGame();
    withFrame(picture.current, { color, imageUrl: logo }, (frame) => {
      play(game, 'child-game', { gameid: gameId, gamename: uniqueName }, { frame });
      onPress?.(gameId, index);
    });
  };
  const runAction = (id: string) => {
    if (id === 'play') return start();
    playGrownUpsOnlySound();
    if (id === 'settings') dispatch(openGameSettings(gameId));
    else if (deviceinfo.edition === 'school') openTeacher({ showFeedback: '1' }, 'child');
    else dispatch(navigationPush(url('/family/settings/feedback'), 'applink', false, true));
  };

  if (game.category?.labels.isBookCategory === 'true')
    return (
      <GameButton game={game} onPress={start}>
        <View
          ref={picture}
          collapsable={false}
          style={[styles.shadow, styles.book, { backgroundColor: color }]}
        >
          <FirstImage urls={pictures} style={styles.cover} />
          {isGameNew(game) && <NewBadge color={color} onBook />}
        </View>
      </GameButton>
    );

  const card = (menu: MenuProps) => (
    <GameButton
      game={game}
      onPress={start}
      {...menu}
      onLayout={
        deviceinfo.supportsIOSContextMenu
          ? ({ nativeEvent: { layout } }) =>
              setVisiblePath(visiblePathOf(layout.width, layout.height))
          : undefined
      }
    >
      <Card color={color} pictures={pictures} isNew={isGameNew(game)} pictureRef={picture}>
        <View style={styles.foot}>
          <ActionButton />
          <AppText
            extraBold
            allowFontScaling={false}
            numberOfLines={2}
            adjustsFontSizeToFit
            style={styles.name}
          >
            {visibleName}
          </AppText>
        </View>
      </Card>
    </GameButton>
  );
  return (
    <ContextMenu
      title={visibleName}
      actions={menuActions(game)}
      onPress={runAction}
      backgroundColor="transparent"
      visiblePath={visiblePath}
    >
      {card}
    </ContextMenu>
  );
});

const styles = StyleSheet.create({
  foot: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: CHILD_CARD_MARGIN_INNER - 4,
    marginRight: CHILD_CARD_MARGIN,
    paddingVertical: CHILD_CARD_MARGIN / 2,
  },
  name: {
    flex: 1,
    marginHorizontal: CHILD_CARD_MARGIN,
    color: 'white',
    fontSize: 1.45 * CHILD_CARD_MARGIN,
  },
  shadow: { boxShadow: '0px 6px 12px rgba(0, 0, 0, 0.2)' },
  book: {
    width: (335 / 371) * CHILD_CARD_SIZE,
    height: CHILD_CARD_SIZE,
    margin: CHILD_CARD_MARGIN,
    borderRadius: CHILD_CARD_BORDER_RADIUS / 4,
  },
  cover: { width: '100%', height: '100%', borderRadius: CHILD_CARD_BORDER_RADIUS / 4 },
});

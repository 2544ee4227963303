import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/device/AnimatedView';
import type { LottieControls } from '@/device/Lottie.types';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { ProfilePicture } from '@/src/ui/ProfilePicture';
import { Text } from '@/src/ui/Text';
import { getShuffledArray } from './getShuffledArray';
import { getUsersInfo } from './getUsersInfo';
import { ROLLING_FACES } from './rollingFaces';
import { searchedBattle } from './searchedBattle';

const BOARD_SIZE = normalize(300);
/** A home yard covers 6 of the board's 15 cells. */
const SEAT_SIZE = BOARD_SIZE * 0.4;
const AVATAR_SIZE = normalize(60);
/** How many frames of the animation lie between two free seats, so that they don't move in step. */
const FRAMES_BETWEEN_SEATS = 8;

/** The board on the search screen, with a seat for each player of the match. Free seats show changing faces. */
export function BattleView({ battleId }: { battleId: number | string }) {
  const isDuel = useShallowSelector((state) => (searchedBattle(state, battleId)?.numberOfPlayers ?? 2) <= 2);
  const { players, selfUserId } = useShallowSelector((state) => state.gameSearch.gameState);
  const { profileImage, displayName } = useShallowSelector((state) => state.profileStore);
  // With four players, the seats fill in a random order: the first opponent takes the seat with the 1, and so on.
  const [seatNumbers] = useState(() => getShuffledArray([1, 2, 3]));
  const withoutUnavailable = true;
  const { currentUser, opponents } = getUsersInfo(players, selfUserId ?? 0, withoutUnavailable);
  // Null while it is unknown whether the player has a picture.
  const ownPicture = profileImage || (currentUser?.profileUrl ?? profileImage);
  return (
    <View style={styles.board}>
      <Image source={lobbyImages.matchMaking} width={BOARD_SIZE} height={BOARD_SIZE} borderRadius={normalize(16)} />
      <BattlePlayerInfo
        title={isDuel ? `${displayName || 'User'} (You)` : 'You'}
        profileUrl={ownPicture}
        position="BOTTOM"
        style={styles.bottomLeft}
      />
      {isDuel ? (
        <BattlePlayerInfo
          title="Opponent"
          // A single opponent only counts as ready with a picture, although it isn't shown.
          isReady={Boolean(opponents[0]?.profileUrl)}
          position="TOP"
          style={styles.topRight}
        />
      ) : (
        [styles.topLeft, styles.topRight, styles.bottomRight].map((corner, index) => (
          <BattlePlayerInfo
            key={seatNumbers[index]}
            title={`Player-${index + 1}`}
            isReady={opponents.length >= (seatNumbers[index] ?? 0)}
            seat={index}
            position={corner === styles.bottomRight ? 'BOTTOM' : 'TOP'}
            style={corner}
          />
        ))
      )}
    </View>
  );
}

interface SeatProps {
  title: string;
  /** Only for the player's own seat. */
  profileUrl?: string | null;
  /** Only for opponents' seats: whether somebody has taken it. */
  isReady?: boolean;
  /** The number of an opponent's seat, from 0. */
  seat?: number;
  /** Where the title is shown. */
  position: 'TOP' | 'BOTTOM';
  style: ViewStyle;
}

function RollingFaces({ seat }: { seat: number }) {
  const player = useRef<LottieControls>(null);
  const isMotionReduced = useReducedMotion();
  useEffect(() => {
    if (!isMotionReduced) player.current?.play(seat * FRAMES_BETWEEN_SEATS);
  }, [isMotionReduced, seat]);
  return <LottieView ref={player} source={ROLLING_FACES[seat] ?? ROLLING_FACES[0]} loop style={styles.avatar} />;
}

function BattlePlayerInfo({ title, profileUrl, isReady, seat = 0, position, style }: SeatProps) {
  return (
    <View style={[styles.seat, position === 'TOP' && styles.titleFirst, style]}>
      {isReady === undefined && <ProfilePicture uri={profileUrl} size={AVATAR_SIZE} />}
      {isReady === true && <LottieView source={lottieUrl.playerReady} loop={false} style={styles.avatar} />}
      {isReady === false && <RollingFaces seat={seat} />}
      <Text fontSize={11} weight="semibold" numberOfLines={1} aria-label={`${title}${isReady ? ', ready' : ''}`}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  board: { height: BOARD_SIZE, width: BOARD_SIZE },
  seat: {
    alignItems: 'center',
    gap: normalize(4),
    height: SEAT_SIZE,
    justifyContent: 'center',
    paddingHorizontal: normalize(8),
    position: 'absolute',
    width: SEAT_SIZE,
  },
  titleFirst: { flexDirection: 'column-reverse' },
  avatar: { height: AVATAR_SIZE, width: AVATAR_SIZE },
  topLeft: { left: 0, top: 0 },
  topRight: { right: 0, top: 0 },
  bottomLeft: { bottom: 0, left: 0 },
  bottomRight: { bottom: 0, right: 0 },
});

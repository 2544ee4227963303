import { atLogout } from '@/platform';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { isDataAvailable } from '@/src/core/DataState';
import { JsUtils } from '@/src/core/JsUtils';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { EmojiType } from '../EmojiType';
import { GAME_TABLE_ACTIONS } from '../gameTableSlice';
import { FtuxController } from './FtuxController';

type GuidedType = EmojiType.SELF_MOJI | EmojiType.THROWABLE;

/** The moments of a match when an emoji is suggested, each only once. The settings use these names. */
type Moment = 'afterTurnId' | 'afterSelfGetsKilled' | 'afterSelfHome' | 'afterOpponentGetsKilled' | 'afterOpponentHome';

interface Nudge {
  emojiType: GuidedType;
  forPlayerId?: number;
  emojiId?: string;
}

const { SELF_MOJI, THROWABLE } = EmojiType;

/** Lets the move or roll that triggered the suggestion finish first. */
const PAUSE_MS = 500;

const userId = () => store.getState().gameTable.userInfo.playerId;

const momentSettings = (type: GuidedType, moment: Moment) => {
  const moments: Partial<Record<Moment, { show?: boolean; turnId?: number; emojiId?: string }>> =
    ConfigUtils.getEmojiFtuxConfig()[type] ?? {};
  return moments[moment];
};

/** Returns a random opponent to throw at. */
function randomOpponent(): number | undefined {
  const { players } = store.getState().gameTable;
  return JsUtils.getRandomElement(
    Object.keys(players)
      .map(Number)
      .filter((id) => id !== userId()),
  );
}

/** Suggests emojis at certain moments of a player's first matches, but never during the player's own turn. */
class EmojiWalkthrough {
  /** Whether the player has sent an emoji in this match. */
  emojiTappedInGame = false;

  private readonly walkthrough = {
    [SELF_MOJI]: new FtuxController('SELF_MOJI'),
    [THROWABLE]: new FtuxController('THROWABLE'),
  };
  private readonly bannerWalkthrough = {
    [SELF_MOJI]: new FtuxController('SELF_MOJI_BANNER'),
    [THROWABLE]: new FtuxController('THROWABLE_BANNER'),
  };
  private pendingNudges: Nudge[] = [];
  private isSelfPlayerTurn = false;
  /** Reset for each match. */
  private readonly usedMoments = new Set<string>();
  private readonly countedTypes = new Set<GuidedType>();

  onGameStart() {
    this.forgetMatch();
    for (const walkthrough of Object.values(this.walkthrough)) {
      if (ConfigUtils.isEmojiEnabledForTemplate()) walkthrough.enableFtuxIfNotCompleted();
      else walkthrough.disableFtux();
    }
  }

  forgetMatch() {
    this.emojiTappedInGame = false;
    this.pendingNudges = [];
    this.usedMoments.clear();
    this.countedTypes.clear();
  }

  onTurnIdUpdate(turnId: number, ownId: string, turnPlayerId: string) {
    this.isSelfPlayerTurn = ownId === turnPlayerId;
    if (!this.isSelfPlayerTurn) {
      const nudges = this.pendingNudges;
      this.pendingNudges = [];
      for (const nudge of nudges) this.nudgeForEmoji(nudge);
    }
    for (const emojiType of [SELF_MOJI, THROWABLE] as const) {
      const after = momentSettings(emojiType, 'afterTurnId')?.turnId;
      if (after !== undefined && turnId > after) this.nudgeOnce('afterTurnId', { emojiType });
    }
  }

  /** Called when a pawn of this player was sent back to its start. */
  onKilled(ownerId: number) {
    this.nudgeAfter(ownerId, 'afterSelfGetsKilled', 'afterOpponentGetsKilled');
  }

  /** Called when a pawn of this player has become safe. */
  onUserSafeZone(ownerId: number) {
    this.nudgeAfter(ownerId, 'afterSelfHome', 'afterOpponentHome');
  }

  /** The player has found the panel, so it no longer needs an explanation. */
  onEmojiClick(type: GuidedType) {
    this.bannerWalkthrough[type].completeFtux();
  }

  onEmojiTap() {
    this.emojiTappedInGame = true;
  }

  private nudgeAfter(forPlayerId: number, ifOwn: Moment, ifOther: Moment) {
    if (userId() === undefined) return;
    const isOwn = forPlayerId === userId();
    const [emojiType, moment] = isOwn ? ([SELF_MOJI, ifOwn] as const) : ([THROWABLE, ifOther] as const);
    this.nudgeOnce(moment, { emojiType, forPlayerId, emojiId: momentSettings(emojiType, moment)?.emojiId });
  }

  private nudgeOnce(moment: Moment, nudge: Nudge) {
    // Without the emoji pack there is no button to point at. A later moment will do.
    if (!isDataAvailable(store.getState().assetStore.EMOJI)) return;
    const key = `${nudge.emojiType} ${moment}`;
    if (this.usedMoments.has(key) || !momentSettings(nudge.emojiType, moment)?.show) return;
    this.usedMoments.add(key);
    this.nudgeForEmoji(nudge);
  }

  private nudgeForEmoji({ emojiType, forPlayerId, emojiId }: Nudge) {
    const { emojiWalkthroughRuns, bannerWalkthroughRuns } = ConfigUtils.getEmojiFtuxConfig();
    const walkthrough = this.walkthrough[emojiType];
    if (!walkthrough.isFtuxEnabled(emojiWalkthroughRuns)) return;
    const target = forPlayerId ?? (emojiType === THROWABLE ? randomOpponent() : userId());
    if (this.isSelfPlayerTurn) this.pendingNudges.push({ emojiType, forPlayerId: target, emojiId });
    else {
      const banner = this.bannerWalkthrough[emojiType];
      const showBanner = banner.isFtuxEnabled(bannerWalkthroughRuns);
      if (showBanner) banner.completeFtux();
      const emojiFtux = { show: true as const, emojiType, forPlayerId: target, emojiId, showBanner };
      // The store holds only one suggestion: of two at once, the first is rendered before the second replaces it.
      setTimeout(() => sendAction(GAME_TABLE_ACTIONS.SHOW_EMOJI_FTUX, { emojiFtux }), PAUSE_MS);
    }
    if (!this.countedTypes.has(emojiType)) walkthrough.ftuxSeen();
    this.countedTypes.add(emojiType);
  }
}

export const EmojiWalkthroughController = new EmojiWalkthrough();
atLogout(() => EmojiWalkthroughController.forgetMatch());

/** Called when the suggestion has been shown. */
export const hideEmojiFtux = () => sendAction(GAME_TABLE_ACTIONS.SHOW_EMOJI_FTUX, { emojiFtux: undefined });

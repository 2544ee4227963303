// Each `save…` function handles a sample message as if the server had just sent it. For tests and the gallery only.
// The samples don't form one consistent match: their turns, players and times differ.

import { decodeServerFrame, encodeServerFrame, type ServerBodyInit } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { BATTLE_RESULT_TYPE, ChatMessageType, PLAYER_STATE } from '@/protocol/tableValues';
import { processGameTableMessages } from './processGameTableMessages';

/** Encodes the message and handles it like a frame from the server. */
export function replay<Type extends SERVER_MSG_TYPE>(type: Type, body: ServerBodyInit<Type>) {
  processGameTableMessages(type, decodeServerFrame(encodeServerFrame(type, body)).message);
}

/** The user is player 4; player 1 has left. `points` are where the four pawns are, in the server's coordinates. */
const SEATS = [
  {
    playerId: 1,
    name: 'Rohan',
    colour: 'red',
    score: 14,
    points: [
      [5.5, -0.92],
      [3.65, -0.92],
      [5.5, -0.92],
      [5.5, -0.92],
    ],
  },
  {
    playerId: 2,
    name: 'Gita',
    colour: 'green',
    score: 21,
    points: [
      [-0.92, -5.5],
      [-0.92, -2.73],
      [-5.5, -0.92],
      [-0.92, -5.5],
    ],
  },
  {
    playerId: 3,
    name: 'Yash',
    colour: 'yellow',
    score: 9,
    points: [
      [-5.5, 0.92],
      [-5.5, 0.92],
      [-2.73, 0.92],
      [-5.5, 0.92],
    ],
  },
  {
    playerId: 4,
    name: 'Bela',
    colour: 'blue',
    score: 30,
    points: [
      [0.92, 5.5],
      [0.92, 5.5],
      [5.5, 0.92],
      [6.42, 0],
    ],
  },
] as const;

const MATCH_STARTED = 20;

const MATCH_SERV_VARS = {
  isTurnProcessed: 'false',
  maxMissMoves: '3',
  maxPieceKills: '3',
  isDiceRevealed: 'false',
  playerSeating: '2,3,4,1',
  autoRollTrigBeforeTurnEndMill: '100',
  gameDuration: '240000',
  gameDurationLeft: '155983',
  isPawnMovementPossible: 'true',
};

export const saveGameState = () =>
  replay(SERVER_MSG_TYPE.GameState, {
    gameState: MATCH_STARTED,
    playerInfo: {
      playerId: 4,
      players: SEATS.map(({ playerId, name, colour, score }) => ({
        playerId,
        name,
        score,
        picture: `/files/avatars/avatar-${playerId}.png`,
        isMaster: playerId === 1,
        playerState: playerId === 1 ? PLAYER_STATE.FORFEIT : PLAYER_STATE.PLAYER_READY,
        servVars: {
          killTypes: '{"types":[]}',
          color: `${colour}Piece`,
          missMoves: '0',
          kills: '0',
          turnCount: '2',
          ...(playerId === 2 && { dieRoll: '4' }),
        },
      })),
    },
    gameObject: SEATS.flatMap(({ playerId, colour, points }) =>
      points.map(([x, y], index) => ({
        id: `${colour[0]}${index + 1}`,
        owner: playerId,
        version: 0,
        timeElapsed: -1,
        type: `${colour}Piece`,
        objectTransform: { position: { x, y, z: 0 } },
        servVars: { shareSelf: '1', shareOpp: '0', canSelect: 'false', score: '0' },
      })),
    ),
    turnInfo: { playerId: 2, turnTime: 381, totalTurnTime: 10_000, turnId: 10 },
    servVars: MATCH_SERV_VARS,
    timeLeftToEnd: 1_115_983,
    totalDuration: 1_200_000,
    timeElapsed: 84_017,
  });

export const saveSyncStartGame = () =>
  replay(SERVER_MSG_TYPE.SyncStartGame, { startTime: 1_680_179_991_572, startDelay: 3000 });

export const saveTurnInfo = () =>
  replay(SERVER_MSG_TYPE.TurnInfo, { playerId: 1, turnTime: 10_000, totalTurnTime: 10_000, turnId: 2 });

export const saveGameTip = () =>
  replay(SERVER_MSG_TYPE.GameTip, {
    message: 'Stars are safe: nobody is captured there',
    style: 'self',
    duration: 5000,
    isImmediate: false,
  });

export const saveChatReceive = () =>
  replay(SERVER_MSG_TYPE.ChatReceive, { type: ChatMessageType.EMOJI, msg: '1', fromPlayerId: 2 });

export const saveForcedPositionUpdate = () =>
  replay(SERVER_MSG_TYPE.ForcedPositionUpdate, {
    gameObjects: [{ id: 'b4', owner: 4, position: { x: 5.5, y: -0.92, z: 0 } }],
  });

export const saveForcedPositionUpdate1 = () =>
  replay(SERVER_MSG_TYPE.ForcedPositionUpdate, {
    gameObjects: [{ id: 'g1', owner: 2, position: { x: -0.92, y: -1.81, z: 0 } }],
  });

export const saveForcedPositionUpdateKillPawn = () =>
  replay(SERVER_MSG_TYPE.ForcedPositionUpdate, {
    gameObjects: [{ id: 'g1', owner: 2, message: 'isKilled', position: { x: -0.92, y: -5.5, z: 0 } }],
  });

export const saveGameObjectServVarsUpdate = () =>
  replay(SERVER_MSG_TYPE.GameObjectServVarUpdate, {
    gameObjects: [{ id: 'g1', servVars: { shareSelf: '2', shareOpp: '0', canSelect: 'true', score: '6' } }],
  });

export const saveGameResult = () =>
  replay(SERVER_MSG_TYPE.GameResult, {
    endGameInfo: [4, 1, 2, 3].map((playerId, index) => ({
      playerId,
      resultType: index < 2 ? BATTLE_RESULT_TYPE.WIN : BATTLE_RESULT_TYPE.LOST,
      winAmount: [6, 3, 0, 0][index],
      score: [48, 40, 31, 9][index],
      winCount: 0,
      bucket: { cash: [6, 3, 0, 0][index], bonus: 0, chips: 0, prizeTypes: [0] },
      sufficientBalance: true,
      position: index + 1,
      userBalance: 120,
      remainingFreeGameCount: 199,
    })),
    rematchAllowed: 0,
    rematchFee: 0,
  });

export const saveEndGame = () =>
  replay(SERVER_MSG_TYPE.EndGame, { endGameInfo: JSON.stringify({ reason: 'Max miss moves reached' }) });

export const saveGameStateServVarsUpdate = () =>
  replay(SERVER_MSG_TYPE.GameStateServVarUpdate, {
    servVars: {
      ...MATCH_SERV_VARS,
      isTurnProcessed: 'true',
      isDiceRevealed: 'true',
      playerSeating: '2,1',
      gameDuration: '120000',
      gameDurationLeft: '110497',
      prizeDist: JSON.stringify({
        prizeDetails: [
          { winPosition: '1', prizeAwarded: 6 },
          { winPosition: '2', prizeAwarded: 0 },
        ],
      }),
    },
    timeElapsed: 11_004,
  });

export const saveScoreInfo = () =>
  replay(SERVER_MSG_TYPE.scoreInfo, {
    playerId: 2,
    score: 6,
    scoreMessage: JSON.stringify({ dieRoll: 6, extra: 0 }),
  });

export const savePlayerServVarUpdate = () =>
  replay(SERVER_MSG_TYPE.PlayerServVarUpdate, {
    playerId: 2,
    servVars: {
      killTypes: '{"types":[]}',
      color: 'greenPiece',
      dieRoll: '5',
      missMoves: '1',
      kills: '0',
      turnCount: '3',
      gotKilled: '0',
      totalTimePlayed: '38911',
      ascendCount: '0',
    },
  });

export const saveDestroyGameObject = () =>
  replay(SERVER_MSG_TYPE.DestroyGameObject, { gameObjectIds: ['r1', 'r2', 'r3', 'r4'], isImmediate: true });

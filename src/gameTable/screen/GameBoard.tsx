import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { HOME_COLOUR } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import { boardImports } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { gameTableVariables } from '../engine/gameTableVariables';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;

/** One picture of the board for each colour that the player can have: that colour is at the bottom. */
const BOARDS: Record<HOME_COLOUR, number> = {
  [HOME_COLOUR.NULL]: blueHome.gameBoard,
  [HOME_COLOUR.GREEN]: greenHome.gameBoard,
  [HOME_COLOUR.YELLOW]: yellowHome.gameBoard,
  [HOME_COLOUR.BLUE]: blueHome.gameBoard,
  [HOME_COLOUR.RED]: redHome.gameBoard,
};

/** The picture of the board, without the pawns. */
export function GameBoard() {
  const homeColor = useSelector(({ gameTable }: RootState) => gameTable.homeColor);
  const { GameBoardTop: top, GameBoardLeft: left, GameBoardWidth: width, GameBoardHeight: height } = gameTableVariables;
  return (
    <Image
      source={BOARDS[homeColor] ?? blueHome.gameBoard}
      style={[styles.board, { height, left, top, width }]}
      aria-label="Board"
    />
  );
}

const styles = StyleSheet.create({ board: { position: 'absolute' } });

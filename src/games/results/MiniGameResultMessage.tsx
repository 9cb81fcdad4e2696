import type { ComponentType, ReactNode } from "react";
import type { Message } from "../../contracts/messages";
import { FeatureState, useFeatureState } from "../../core/feature-state";

interface ResultState {
  /** Draws a result; it comes with what the first conversation can be read without. */
  GameResult: ComponentType<{ message: Message; children: ReactNode }> | undefined;
}

export const resultState = new FeatureState<ResultState>(() => ({ GameResult: undefined }));

/** What a game came to in the place of the message that tells it. */
export function MiniGameResultMessage({ message, children }: { message: Message; children: ReactNode }) {
  const GameResult = useFeatureState(resultState, (state) => state.GameResult);
  const isResult = message.text.trimStart().startsWith("**[미니게임 결과 · ");
  return GameResult && isResult ? <GameResult message={message}>{children}</GameResult> : children;
}

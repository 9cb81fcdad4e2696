/**
 * Gives the English wording for the Korean sentences of the read receipts, which themselves serve
 * as the keys.
 */
export const english = {
  "기존 기록 또는 최근 읽음 위치를 기준으로 표시합니다.":
    "Based on earlier records or the latest read position.",
  "상대방이 이 메시지를 처음 확인한 시각입니다.": "When each person first saw this message.",
  "아직 이 메시지를 확인한 사람이 없습니다.": "Nobody has seen this message yet.",
  "읽음 정보를 불러오는 중…": "Loading read receipts…",
  "읽음 정보를 불러오지 못했습니다.": "Could not load read receipts.",
};

type English = typeof english;
/**
 * Declaration merging adds these keys to the shared `Texts`.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}

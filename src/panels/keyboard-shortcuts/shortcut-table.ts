import type { KnownText } from "../../language/texts";

interface Shortcut {
  /** In Korean. */
  label: KnownText;
  /**
   * Keys pressed together, one entry for each; a range such as "1-9" is a single entry.
   */
  keys: string[];
}

interface ShortcutSection {
  /** In Korean. */
  title: KnownText;
  shortcuts: Shortcut[];
}

/** Every shortcut, in three columns. */
export function listShortcuts(enterToSend: boolean): ShortcutSection[][] {
  // Sending and starting a new line trade places with the preference. If it is on, Enter sends and
  // Shift+Enter breaks the line; if it is off, Ctrl+Enter sends and Enter alone breaks it.
  const send = enterToSend ? ["Enter"] : ["Ctrl", "Enter"];
  const newLine = enterToSend ? ["Shift", "Enter"] : ["Enter"];
  // The outer array holds the columns from first to last, and each inner one its sections from top
  // to bottom.
  return [
    [
      {
        title: "탐색",
        shortcuts: [
          { label: "이전 대화로 이동", keys: ["Alt", "Up"] },
          { label: "다음 대화로 이동", keys: ["Alt", "Down"] },
          { label: "이전 읽지 않은 대화로 이동", keys: ["Alt", "Shift", "Up"] },
          { label: "다음 읽지 않은 대화로 이동", keys: ["Alt", "Shift", "Down"] },
          { label: "특정 팀으로 전환", keys: ["Ctrl", "Alt", "1-9"] },
        ],
      },
      {
        title: "대화 열기",
        shortcuts: [
          { label: "빠른 채널 변경", keys: ["Ctrl", "K"] },
          { label: "새 다이렉트 메시지", keys: ["Ctrl", "Shift", "K"] },
          { label: "계정 설정", keys: ["Ctrl", "Shift", "A"] },
          { label: "메시지 입력창으로 이동", keys: ["Ctrl", "Shift", "L"] },
          { label: "채널 정보 패널 열기", keys: ["Ctrl", "Alt", "I"] },
          { label: "오른쪽 정보 패널 전환", keys: ["Ctrl", "."] },
          { label: "AI 도우미 열기 또는 닫기", keys: ["Ctrl", "Alt", "A"] },
        ],
      },
    ],
    [
      {
        title: "메시지 작성",
        shortcuts: [
          { label: "메시지 전송", keys: send },
          { label: "줄바꿈", keys: newLine },
          { label: "굵게", keys: ["Ctrl", "B"] },
          { label: "기울임꼴", keys: ["Ctrl", "I"] },
          { label: "취소 또는 제안 닫기", keys: ["Esc"] },
        ],
      },
      {
        title: "도움말",
        shortcuts: [
          { label: "키보드 단축키 보기", keys: ["Ctrl", "/"] },
          { label: "열린 창 닫기", keys: ["Esc"] },
        ],
      },
    ],
    [
      {
        title: "브라우저 및 데스크톱 앱",
        shortcuts: [
          { label: "뒤로 가기", keys: ["Alt", "Left"] },
          { label: "앞으로 가기", keys: ["Alt", "Right"] },
          { label: "화면 확대", keys: ["Ctrl", "+"] },
          { label: "화면 축소", keys: ["Ctrl", "-"] },
          { label: "화면 배율 초기화", keys: ["Ctrl", "0"] },
          { label: "새로 고침", keys: ["Ctrl", "R"] },
        ],
      },
    ],
  ];
}

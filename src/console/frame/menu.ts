/*
 * Holds the console's menu as plain data and looks up the names of a section in it. The sidebar
 * filters and draws the groups, while the page frame and the console ask findSectionNames for the
 * group and title of the open section. Both read the same table, so a label changed here changes
 * in the menu, the breadcrumb and the title together.
 */
import type { KnownText } from "../../language/texts";
import type { ConsoleSection } from "../../lib/routes";
import type { IconName } from "../../ui/Icon";

interface ConsoleMenuItem {
  /**
   * Ties the entry to its page: consolePages is looked up by it, and the sidebar leaves out an
   * entry that has no page there.
   */
  readonly section: ConsoleSection;
  /**
   * Passed through the translation where it is drawn, and the sidebar's search compares the
   * translated text.
   */
  readonly label: KnownText;
  readonly icon: IconName;
}

export interface ConsoleMenuGroup {
  /**
   * Also serves as the React key of the group in the sidebar, so no two groups may share it.
   */
  readonly label: KnownText;
  readonly items: readonly ConsoleMenuItem[];
}

/** Every section of the console, in the order of the menu. */
export const consoleMenuGroups: readonly ConsoleMenuGroup[] = [
  {
    label: "보고서",
    items: [
      { section: "overview", label: "시스템 통계", icon: "monitor" },
      { section: "audit-log", label: "감사 로그", icon: "shield" },
    ],
  },
  {
    label: "사용자 관리",
    items: [
      { section: "teams", label: "팀 관리", icon: "products" },
      { section: "onboarding", label: "온보딩 공간", icon: "person-plus" },
      { section: "users", label: "전체 사용자", icon: "user" },
      { section: "groups", label: "사용자 그룹", icon: "person-plus" },
      { section: "system-roles", label: "권한 체계", icon: "shield" },
      { section: "channels", label: "채널 관리", icon: "message" },
    ],
  },
  {
    label: "사이트 설정",
    items: [
      { section: "branding", label: "커스터마이징", icon: "palette" },
      { section: "announcement-banner", label: "공지 배너", icon: "info" },
      { section: "registration", label: "가입", icon: "person-plus" },
      { section: "team-and-users", label: "팀과 사용자", icon: "user" },
      { section: "file-sharing-downloads", label: "파일 공유 및 다운로드", icon: "file" },
      { section: "posts", label: "메시지", icon: "message" },
    ],
  },
  {
    label: "통합",
    items: [
      { section: "integrations", label: "통합 관리", icon: "link" },
      { section: "bots", label: "봇 계정", icon: "user" },
      { section: "incoming-webhooks", label: "인커밍 웹훅", icon: "link" },
      { section: "outgoing-webhooks", label: "아웃고잉 웹훅", icon: "link" },
      { section: "slash-commands", label: "슬래시 명령어", icon: "code" },
      { section: "collabora", label: "문서 편집기", icon: "file" },
      { section: "external-connectors", label: "외부 커넥터", icon: "link" },
    ],
  },
  {
    label: "AI",
    items: [
      { section: "local-ai", label: "AI 설정", icon: "sparkles" },
      { section: "document-rag", label: "문서 RAG", icon: "file" },
    ],
  },
  {
    label: "환경",
    items: [
      { section: "system-status", label: "시스템 상태", icon: "monitor" },
      { section: "calls", label: "음성·화상 통화", icon: "monitor" },
      { section: "meetings", label: "그룹 화상회의", icon: "video" },
      { section: "mobile", label: "모바일 앱", icon: "monitor" },
      { section: "file-storage", label: "파일 저장소", icon: "file" },
      { section: "antivirus", label: "악성 파일 검사", icon: "shield" },
      { section: "image-watermark", label: "이미지 워터마크", icon: "image" },
      { section: "backups", label: "백업", icon: "clock" },
      { section: "smtp", label: "SMTP", icon: "message" },
    ],
  },
  { label: "규정 준수", items: [{ section: "data-retention", label: "데이터 보존 정책", icon: "clock" }] },
];

/**
 * Both are still untranslated; whoever shows them calls t. A page outside the menu can hand such a
 * pair to SystemConsolePageFrame instead of a section.
 */
export interface SectionNames {
  readonly group: KnownText;
  readonly title: KnownText;
}

/** What a page is called: it bears the names that led to it. */
export function findSectionNames(section: ConsoleSection): SectionNames {
  // Goes through the groups in order and stops at the first match: "bots" is not found in the
  // first three, then gives the group "통합" and the title "봇 계정".
  for (const { label: group, items } of consoleMenuGroups) {
    const item = items.find((one) => one.section === section);
    if (item) return { group, title: item.label };
  }
  // Callers take the result apart at once, so a section without a menu entry fails here by name.
  // The menu test compares the entries with consoleSections to catch that earlier.
  throw new Error(`The menu has no "${section}"`);
}

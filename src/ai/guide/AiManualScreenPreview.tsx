/*
 * Draws small imitations of the assistant's panel for the guide. A kind selects one of five
 * contents, which is set into a common frame of sidebar and header. These are plain elements with
 * fixed example texts: they read no data and react to no click. Choices and Row are the pieces
 * that the contents are built from.
 */
import "./AiManualScreenPreview.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { BrandMark } from "../../ui/BrandMark";
import { Icon, type IconName } from "../../ui/Icon";

/**
 * The sections in manual-content name their picture by these words.
 */
export type ManualPreview = "context" | "documents" | "today" | "tools" | "recipes";

/**
 * The satisfies check demands a component for every kind, so a new kind fails to compile until it
 * is drawn. The functions stand further down, which works because function declarations are
 * hoisted.
 */
const previews = {
  context: ContextPreview,
  documents: DocumentsPreview,
  today: TodayPreview,
  tools: ToolsPreview,
  recipes: RecipesPreview,
} satisfies Record<ManualPreview, () => ReactNode>;

/** A small picture of the panel, drawn in the reader's language and colours. */
export function AiManualScreenPreview({ kind }: { kind: ManualPreview }) {
  // Example names are translated along with the labels, so the picture does not mix two languages.
  const t = useTranslate();
  // The capital letter matters: JSX takes a lower-case name for an HTML element, not for this
  // variable.
  const Content = previews[kind];
  // With the role "img" and a label, assistive technology meets one picture and not a set of
  // controls that do nothing.
  return (
    <div className="ai-preview" role="img" aria-label={t("실제 화면 예시", "UI example")}>
      <div className="ai-preview-sidebar">
        <BrandMark letters="P" />
        <span># {t("출시 준비", "launch")}</span>
        <span># {t("디자인", "design")}</span>
        <span>{t("김하늘", "Haneul Kim")}</span>
      </div>
      <div className="ai-preview-panel">
        <div className="ai-preview-header">
          <Icon name="sparkles" size={16} />
          <strong>{t("AI 도우미", "AI assistant")}</strong>
          <Icon name="more-horizontal" size={16} />
        </div>
        <Content />
      </div>
    </div>
  );
}

/** One of a few, the first chosen. */
function Choices({ choices }: { choices: readonly string[] }) {
  // The text serves as the key, so the choices of one row must differ from each other in both
  // languages.
  return (
    <div className="ai-preview-choices">
      {choices.map((choice) => (
        <span key={choice}>{choice}</span>
      ))}
    </div>
  );
}

/**
 * An icon, a text and, at the end, an optional small remark such as a count or a time. An absent
 * or empty end leaves no element behind.
 */
function Row({ icon, end, children }: { icon: IconName; end?: string; children: string }) {
  return (
    <div className="ai-preview-row">
      <Icon name={icon} size={14} />
      <span>{children}</span>
      {end && <small>{end}</small>}
    </div>
  );
}

/**
 * The figures repeat what the guide says of scope and period: 30 days by default and 366 at most.
 * They are written out here, so a changed limit has to be changed in both places.
 */
function ContextPreview() {
  const t = useTranslate();
  return (
    <>
      <Choices
        choices={[t("현재 채널", "Current channel"), t("현재 팀", "Current team"), t("모든 팀", "All teams")]}
      />
      <Row icon="clock" end="▾">
        {t("최근 30일", "Last 30 days")}
      </Row>
      <small>
        {t("최대 366일 · 관련 메시지 1,000개 · 1 MB", "Up to 366 days · 1,000 related messages · 1 MB")}
      </small>
    </>
  );
}

/**
 * Shows the three ways to use documents that the section's cards explain, then two example files.
 */
function DocumentsPreview() {
  const t = useTranslate();
  // Translated once, since both files carry the same remark.
  const indexed = t("색인 완료", "Indexed");
  return (
    <>
      <Choices
        choices={[
          t("관련 문서 자동 검색", "Auto document search"),
          t("메시지만 사용", "Messages only"),
          t("파일 직접 선택", "Select files"),
        ]}
      />
      <Row icon="file-pdf" end={indexed}>
        {t("출시 점검표.pdf", "launch-checklist.pdf")}
      </Row>
      <Row icon="file-spreadsheet" end={indexed}>
        {t("일정표.xlsx", "schedule.xlsx")}
      </Row>
    </>
  );
}

/**
 * The ends hold different things: the name of an action, two counts, and for events a count with
 * the time, so "1 · 14:00" is one event at two o'clock.
 */
function TodayPreview() {
  const t = useTranslate();
  return (
    <>
      <Row icon="sparkles" end={t("새로고침", "Refresh")}>
        {t("오늘 브리핑", "Today briefing")}
      </Row>
      <Row icon="at" end="3">
        {t("확인할 멘션", "Mentions to review")}
      </Row>
      <Row icon="check" end="2">
        {t("이전 리캡의 남은 할 일", "Open actions of the previous recap")}
      </Row>
      <Row icon="clock" end={t("1 · 14:00", "1 · 2:00 PM")}>
        {t("앞으로 24시간 일정", "Events in the next 24 hours")}
      </Row>
    </>
  );
}

/**
 * Two tabs, two past questions with their times, and three tools. The 3 beside "기록" is a fixed
 * example and is not counted from the rows below.
 */
function ToolsPreview() {
  const t = useTranslate();
  return (
    <>
      <div className="ai-preview-tabs">
        <span>{t("대화", "Conversation")}</span>
        <span>{t("기록", "History")} 3</span>
      </div>
      <Row icon="message" end={t("어제 16:20", "Yesterday 4:20 PM")}>
        {t("이번 주 결정사항을 알려줘", "Show this week's decisions")}
      </Row>
      <Row icon="message" end={t("월요일 09:05", "Monday 9:05 AM")}>
        {t("답이 없는 질문을 찾아줘", "Find unresolved questions")}
      </Row>
      <Row icon="clock">{t("예약 작업", "Schedules")}</Row>
      <Row icon="link">{t("연결된 앱", "Connected apps")}</Row>
      <Row icon="user">{t("메모리 관리", "Memory")}</Row>
    </>
  );
}

/**
 * A question and its answer in short, using the same classes for question and source as the worked
 * example in ManualSections.
 */
function RecipesPreview() {
  const t = useTranslate();
  return (
    <>
      <p className="ai-manual-question">
        {t("지난주 결정사항과 할 일을 알려줘", "Show last week's decisions and action items")}
      </p>
      <Row icon="sparkles">{t("결정 2건 · 할 일 3건", "2 decisions · 3 action items")}</Row>
      <Row icon="user" end={t("수요일까지", "by Wednesday")}>
        {t("이도윤 · 안내문 검토", "Doyun Lee · Review the notice")}
      </Row>
      <div>
        <span className="ai-manual-source">{t("원문 1", "Source 1")}</span>
      </div>
    </>
  );
}

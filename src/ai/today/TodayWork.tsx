/*
 * Draws the day's work from the shared today state: a header with refresh and help, a guide that
 * can be dismissed, then the calendar and the open items of the briefing. Polling keeps that state
 * fresh while the view is active, and unmounting calls leaveToday. The parts read the state
 * themselves, so the header needs no props, and only the guide's dismissal goes to browser
 * storage.
 */
import "./TodayWork.css";
import { Suspense, useEffect, useState } from "react";
import { useCore, usePreferences } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { usePolling } from "../../ui/usePolling";
import { CalendarSection } from "./calendar/CalendarSection";
import { TodayItems } from "./inbox/TodayItems";
import { keepTodayFresh, leaveToday, refreshToday, today } from "./today";

/**
 * The help sits behind a dynamic import, apart from this module. WorkHeader renders it within its
 * own Suspense, so waiting for it does not replace the rest of the header.
 */
const TodayHelp = lazyScreen(
  () => import("./help/TodayHelp"),
  (module) => module.TodayHelp,
);

/** The day's calendar, and what the person has yet to deal with. It rests while it is out of sight. */
export function TodayWork({ isActive }: { isActive: boolean }) {
  // Error and briefing are independent: a failure shows its message above a briefing that is
  // already there, and the loading text appears only while there is neither.
  const t = useTranslate();
  const core = useCore();
  const preferences = usePreferences();
  const briefing = useFeatureState(today, (state) => state.briefing);
  const error = useFeatureState(today, (state) => state.error);
  // "done" is one of the values of refresh, as is "running" in WorkHeader. An error suppresses the
  // success message even when refresh says "done".
  const hasRefreshed = useFeatureState(today, ({ refresh }) => refresh === "done");
  // isActive stops the polling while the view is hidden but still mounted; leaveToday below is for
  // the unmount.
  usePolling(() => keepTodayFresh(core), { isActive });
  // The effect does nothing on mount and only returns its cleanup. It depends on core alone, so
  // ordinary renders do not trigger leaveToday.
  useEffect(() => () => leaveToday(core), [core]);
  // Stays undefined until there is a briefing; the footer that uses it is drawn only with one.
  const time = briefing && dateTimeFormat("time", preferences).format(Date.parse(briefing.generatedAt));
  return (
    <section className="today-work" aria-label={t("확인할 항목과 일정")}>
      <WorkHeader />
      {hasRefreshed && !error && (
        <Callout kind="success">{t("최신 업무 항목으로 업데이트했습니다.")}</Callout>
      )}
      <Guide />
      {!briefing && !error && <Loading text={t("브리핑을 준비하는 중…")} shape="cards" />}
      {error && <Callout kind="danger">{error}</Callout>}
      {briefing && (
        <>
          <CalendarSection briefing={briefing} />
          <TodayItems items={briefing.items} />
          <footer className="today-work-basis">
            {t(`${time} 수집`, `${time} collected`)}
            {!briefing.calendarConnected && <span>{t("캘린더 미연결 · 대화 기반 브리핑")}</span>}
          </footer>
        </>
      )}
    </section>
  );
}

function WorkHeader() {
  const t = useTranslate();
  const core = useCore();
  // Loading and refreshing are told apart: any load disables the button, but only a refresh in the
  // "running" state gives it the busy label.
  const isLoading = useFeatureState(today, (state) => state.isLoading);
  const isRefreshing = useFeatureState(today, ({ refresh }) => refresh === "running");
  const [isHelpOpen, setHelpOpen] = useState(false);
  return (
    <header className="today-work-header">
      <div>
        <h3>{t("확인할 항목과 일정")}</h3>
        <p>{t("확인할 메시지 · 이전 리캡의 미완료 항목")}</p>
      </div>
      <IconButton
        icon="info"
        label={t("오늘 기능 사용 안내", "Today guide")}
        onClick={() => setHelpOpen(true)}
      />
      <ActionButton
        small
        icon="refresh"
        busy={isRefreshing}
        busyLabel={t("업데이트 중…")}
        disabled={isLoading}
        onClick={() => refreshToday(core)}
      >
        {t("새로고침")}
      </ActionButton>
      <Suspense fallback={<PendingScreen />}>
        {isHelpOpen && <TodayHelp onClose={() => setHelpOpen(false)} />}
      </Suspense>
    </header>
  );
}

/**
 * Dismissal is remembered under this key, so renaming it would bring the guide back for everyone
 * who has closed it.
 */
const dismissedKey = "sarnic.ai.todayGuideDismissed";

/** Says what this is, until the person has read it. */
function Guide() {
  const t = useTranslate();
  // The initializer function makes React read storage once, on mount, instead of on each render.
  // Any value other than "1" shows the guide.
  const [isDismissed, setDismissed] = useState(() => readStorageItem("persistent", dismissedKey) === "1");
  if (isDismissed) return null;
  // Storage serves the next mount and the state hides the guide now; each is needed, since storage
  // is not read again while mounted.
  const dismiss = () => {
    writeStorageItem("persistent", dismissedKey, "1");
    setDismissed(true);
  };
  return (
    <Callout
      action={
        <IconButton
          icon="close"
          label={t("내 업무 확인함 안내 닫기")}
          title={t("닫기", "Dismiss")}
          onClick={dismiss}
        />
      }
    >
      <strong>{t("내 업무 확인함")}</strong>
      <p>
        {t(
          "참여 중인 채널·DM의 읽지 않은 알림과 리마인더, 저장한 메시지, 이전 리캡의 미완료 항목, 연결한 캘린더의 앞으로 24시간 일정을 모읍니다. 모든 대화를 AI에 보내지는 않습니다.",
        )}
      </p>
    </Callout>
  );
}

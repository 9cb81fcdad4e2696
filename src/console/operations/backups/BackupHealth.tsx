/*
 * Shows four figures about the backups (engine, scheduler, WAL archive and next run), each with
 * its state and the moment it rests on. What the server recorded comes in as `backups`, while the
 * interval and the on-off state come from `schedule`, which the page fills from its unsaved draft.
 * The ages of the heartbeat and of the archive are judged once for each new record, with the
 * limits below. A warning follows the figures when the engine is not ready or the scheduler has
 * gone quiet.
 */
import { useMemo } from "react";
import type { BackupSettings } from "../../../contracts/console/backups";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { formatConsoleDateTime } from "../../frame/console-texts";
import { isRecentTimestamp } from "./backup-texts";

/**
 * Three minutes, 180,000 ms. A heartbeat of exactly that age still counts as alive.
 */
const heartbeatMaxAgeMs = 3 * 60_000;
/**
 * Fifteen minutes, 900,000 ms, after which the WAL archive is marked as needing attention.
 */
const archiveMaxAgeMs = 15 * 60_000;

/**
 * Keeps the two sources apart: facts the server reported, and choices the administrator may still
 * be changing.
 */
interface BackupHealthProps {
  /**
   * Its identity matters too, because the ages are worked out anew when a different object comes
   * in and not on renders caused by edits to the form.
   */
  backups: BackupSettings;
  /** As they stand on the page, saved or not. */
  schedule: Pick<BackupSettings, "enabled" | "intervalMinutes">;
}

/** Whether the machinery behind the backups works, and when it runs next. */
export function BackupHealth({ backups, schedule }: BackupHealthProps) {
  const t = useTranslate();
  const language = useLanguage();
  // A record grows old by itself: it only tells how things stood when it came.
  const { isAlive, isArchived } = useMemo(
    () => ({
      isAlive: isRecentTimestamp(backups.schedulerHeartbeatAt, heartbeatMaxAgeMs),
      isArchived: isRecentTimestamp(backups.lastWalArchivedAt, archiveMaxAgeMs),
    }),
    [backups],
  );
  // Comes from the draft, so choosing 30 shows 30 minutes before anything is saved. The moment
  // below it is still the server's `nextRunAt` and follows once a newer answer has arrived.
  const { intervalMinutes } = schedule;
  // Each entry is a name, a state and the moment behind it, in the order in which they are shown.
  // `as const` keeps them as fixed triples, so that taking them apart below gives each part its
  // own type. A null moment becomes a dash.
  const states = [
    [t("백업 엔진"), t(backups.engineReady ? "정상" : "미구성"), backups.engineCheckedAt],
    [t("스케줄러"), t(isAlive ? "정상" : "응답 없음"), backups.schedulerHeartbeatAt],
    [t("WAL 보관"), isArchived ? t("최신") : t("확인 필요", "Needs attention"), backups.lastWalArchivedAt],
    [
      t("다음 백업"),
      schedule.enabled ? t(`${intervalMinutes}분`, `${intervalMinutes} min`) : t("사용 안 함", "Disabled"),
      backups.nextRunAt,
    ],
  ] as const;
  // The callout needs one of two things to be wrong: with a ready engine and a heartbeat four
  // minutes old it appears, because four is over the limit of three. An old WAL archive by itself
  // changes its own figure but does not bring up the callout.
  return (
    <>
      <ConsoleCard>
        <ConsoleFigures
          figures={states.map(([name, state, moment]) => [
            name,
            <>
              {state}
              <small>{moment ? formatConsoleDateTime(t, moment, language) : "—"}</small>
            </>,
          ])}
        />
      </ConsoleCard>
      {!(backups.engineReady && isAlive) && (
        <Callout kind="danger">
          <strong>{t("서버 백업 인프라를 확인해 주세요")}</strong>
          <p>
            {t(
              "pgBackRest, PostgreSQL WAL 보관 또는 백업 스케줄러가 아직 준비되지 않았습니다. 설정을 켜기 전에 운영 서버 구성을 확인하세요.",
            )}
          </p>
        </Callout>
      )}
    </>
  );
}

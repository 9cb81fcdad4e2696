import { useLayoutEffect, useRef, useState } from "react";
import { getAiDailyRecapSettings, updateAiDailyRecapSettings } from "../../../api/ai/recaps";
import type { DailyRecapSettings } from "../../../contracts/ai/recaps";
import { useCore } from "../../../core/context";
import { PressLine } from "../../../lib/press-line";
import { saveOnNewest } from "../../../lib/rebase-record";
import { useAnswer } from "../../../ui/useAnswer";
import { useTimeZone } from "../../dates/time-zone";

/** What a report is made from, where the person can choose that. Each choice shows at once and is saved in its turn. */
export function useReportScope(isChosen: boolean) {
  const core = useCore();
  const timeZone = useTimeZone();
  const { answer, failure, reload, update } = useAnswer(
    isChosen ? "settings" : undefined,
    getAiDailyRecapSettings,
  );
  const [changes, setChanges] = useState<Partial<DailyRecapSettings>>({});
  const [line] = useState(() => new PressLine());
  const stored = useRef(answer);
  useLayoutEffect(() => {
    stored.current = answer;
  }, [answer]);

  const save = (wanted: Partial<DailyRecapSettings>) =>
    line.add(async () => {
      const before = stored.current;
      if (!before) return;
      const saved = await saveOnNewest({
        before,
        mine: { ...before, ...wanted },
        read: getAiDailyRecapSettings,
        save: ({ featureEnabled: _, nextRunAt: __, updatedAt: ___, ...scope }) =>
          // Reports that come by themselves are scheduled tasks.
          updateAiDailyRecapSettings({ ...scope, enabled: false, timeZone: scope.timeZone || timeZone }),
      });
      stored.current = saved;
      update(() => saved);
      setChanges((now) => (now === wanted ? {} : now));
    });

  return {
    settings: answer && { ...answer, ...changes },
    failure,
    reload,
    /** Saves at once: what was left out stays out, also where nothing is made of it today. */
    change(change: Partial<DailyRecapSettings>): void {
      const wanted = { ...changes, ...change };
      setChanges(wanted);
      // One that fails goes along with the next report, if that is made before the panel closes.
      save(wanted).catch(() =>
        core.notify({
          text: `${core.t("요약 범위")} · ${core.t("설정을 저장하지 못했습니다. 잠시 후 다시 시도해 주세요.")}`,
        }),
      );
    },
    /** Saves what has yet to be saved. */
    save: () => save(changes),
  };
}

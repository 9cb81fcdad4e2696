import type { ComponentType } from "react";
import { getAdminConsoleOverview } from "../../api/console/overview";
import type { AdminConsoleOverview } from "../../contracts/console/overview";
import { useTranslate } from "../../language/useTranslate";
import { useAnswer } from "../../ui/useAnswer";
import { SystemConsoleNotice } from "./SystemConsoleNotice";

export interface OverviewPageProps {
  overview: AdminConsoleOverview;
  /** Puts in what the page has saved. */
  onChange: (change: Partial<AdminConsoleOverview>) => void;
}

/** A page that shows a part of the overview of the whole system, which is fetched at every visit. */
export function withOverview(Page: ComponentType<OverviewPageProps>): ComponentType {
  return function OverviewPage() {
    const t = useTranslate();
    const { answer, isPending, reload, update } = useAnswer("overview", getAdminConsoleOverview);
    if (isPending) return <SystemConsoleNotice label={t("시스템 콘솔 데이터를 불러오는 중…")} />;
    if (!answer) {
      return (
        <SystemConsoleNotice
          label={t("시스템 콘솔 데이터를 불러오지 못했습니다.")}
          actionLabel={t("다시 시도")}
          onAction={reload}
        />
      );
    }
    return <Page overview={answer} onChange={(change) => update((now) => ({ ...now, ...change }))} />;
  };
}

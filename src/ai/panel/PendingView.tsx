import { PendingScreen } from "../../core/navigation/PendingScreen";
import { useTranslate } from "../../language/useTranslate";
import { Loading } from "../../ui/Loading";

/** Stands in for a part of the panel whose code is on its way. */
export function PendingView() {
  const t = useTranslate();
  return (
    <PendingScreen>
      <Loading text={t("불러오는 중…")} shape="cards" />
    </PendingScreen>
  );
}

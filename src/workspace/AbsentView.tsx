/*
 * Draws an information panel in place of a conversation whenever the absent-screen hook says so,
 * and nothing otherwise; its one button runs the closeOverlayRoute action.
 */
import { useActions } from "../core/context";
import { useAbsentScreen } from "../core/navigation/useAbsentScreen";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";
import { EmptyState } from "../ui/EmptyState";

/** Says so in the conversation's place, and leads back to it. */
export function AbsentView() {
  const t = useTranslate();
  const { closeOverlayRoute } = useActions();
  // The other hooks come before this return, so their order is the same on every render.
  if (!useAbsentScreen()) return null;
  return (
    <section className="conversation">
      <EmptyState
        icon="info"
        title={t("아직 사용할 수 없는 화면입니다.")}
        text={t("주소가 가리키는 화면이 이 버전에는 없습니다.")}
      >
        <Button onClick={closeOverlayRoute}>{t("대화로 돌아가기")}</Button>
      </EmptyState>
    </section>
  );
}

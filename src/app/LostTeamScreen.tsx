import "./ConnectionErrorScreen.css";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";

// The English of the sign-in need not have come, so its texts bring theirs along.
export function LostTeamScreen({ name, openNext }: { name: string; openNext: () => void }) {
  const t = useTranslate();
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{t(`${name} 팀에서 제외되었습니다`, `You are no longer in ${name}`)}</h1>
        <p>{t("이 팀의 대화를 더 볼 수 없습니다.", "You can no longer see its conversations.")}</p>
        <Button kind="primary" onClick={openNext}>
          {t("다른 팀 열기", "Open another team")}
        </Button>
      </section>
    </main>
  );
}

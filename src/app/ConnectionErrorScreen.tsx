import "./ConnectionErrorScreen.css";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";

// It may have to stand before any English table has come, so its texts bring their English along.
export function ConnectionErrorScreen({ retry }: { retry: () => void }) {
  const t = useTranslate();
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{t("연결할 수 없습니다", "Unable to connect")}</h1>
        <p>{t("Pellora를 불러오지 못했습니다.", "Could not load Pellora.")}</p>
        <Button kind="primary" onClick={retry}>
          {t("다시 시도", "Try again")}
        </Button>
      </section>
    </main>
  );
}

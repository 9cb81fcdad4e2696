import "./ConnectionErrorScreen.css";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";

interface ConnectionErrorScreenProps {
  message: string;
  retry: () => void;
}

export function ConnectionErrorScreen({ message, retry }: ConnectionErrorScreenProps) {
  const t = useTranslate();
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{t("연결할 수 없습니다")}</h1>
        <p>{t(message)}</p>
        <Button kind="primary" onClick={retry}>
          {t("다시 시도")}
        </Button>
      </section>
    </main>
  );
}

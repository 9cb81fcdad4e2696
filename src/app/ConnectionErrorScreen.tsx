import "./ConnectionErrorScreen.css";
import { useEffect } from "react";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";
import { useRetryOnline } from "../ui/useRetryOnline";

interface ConnectionErrorScreenProps {
  isSigningOut: boolean;
  retry: () => void;
}

const retryAfterMs = 15_000;

// It may have to stand before any English table has come, so its texts bring their English along.
export function ConnectionErrorScreen({ isSigningOut, retry }: ConnectionErrorScreenProps) {
  const t = useTranslate();
  useRetryOnline(true, retry);
  // The browser tells only of its own line, and not of a server that starts anew.
  useEffect(() => {
    const timer = setTimeout(retry, retryAfterMs);
    return () => clearTimeout(timer);
  }, [retry]);
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{t("연결할 수 없습니다", "Unable to connect")}</h1>
        <p>
          {isSigningOut
            ? t(
                "로그아웃이 아직 서버에 닿지 않았습니다. 연결되는 대로 마칩니다.",
                "Your sign-out has not reached the server yet. It will be finished as soon as there is a connection.",
              )
            : t("Pellora를 불러오지 못했습니다.", "Could not load Pellora.")}
        </p>
        <Button kind="primary" onClick={retry}>
          {t("다시 시도", "Try again")}
        </Button>
      </section>
    </main>
  );
}

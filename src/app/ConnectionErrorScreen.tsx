import "./ConnectionErrorScreen.css";
import { translate } from "../language/translate";
import { Button } from "../ui/Button";
import { usePublicLanguage } from "./usePublicLanguage";

interface ConnectionErrorScreenProps {
  message: string;
  retry: () => void;
}

export function ConnectionErrorScreen({ message, retry }: ConnectionErrorScreenProps) {
  const language = usePublicLanguage();
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{translate(language, "연결할 수 없습니다")}</h1>
        <p>{translate(language, message)}</p>
        <Button kind="primary" onClick={retry}>
          {translate(language, "다시 시도")}
        </Button>
      </section>
    </main>
  );
}

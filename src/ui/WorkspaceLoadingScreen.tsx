import "./WorkspaceLoadingScreen.css";
import { initialLanguage, translate } from "../language/translate";
import { useShownLanguage } from "../language/useShownLanguage";

/** Stands while a whole screen of the client is on its way. */
export function WorkspaceLoadingScreen() {
  const language = useShownLanguage(initialLanguage());
  return (
    <main className="center-screen workspace-loading-screen">
      <p>{translate(language, "작업 공간을 준비하는 중…")}</p>
    </main>
  );
}

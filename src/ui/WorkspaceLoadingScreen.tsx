import "./WorkspaceLoadingScreen.css";
import { initialLanguage, translate } from "../language/translate";

/** Stands while a whole screen of the client is on its way. */
export function WorkspaceLoadingScreen() {
  return (
    <main className="center-screen workspace-loading-screen">
      <p>{translate(initialLanguage(), "작업 공간을 준비하는 중…")}</p>
    </main>
  );
}

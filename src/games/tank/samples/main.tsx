/*
 * Starts the sample page: loads the English table, then renders the battlefield and the sprites in
 * Korean, or in English when the address has "english".
 */
import "../../../ui/base.css";
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { loadTable } from "../../../language/english-tables";
import { LanguageProvider } from "../../../language/LanguageProvider";
import { Battlefields } from "./Battlefields";
import { Sprites } from "./Sprites";

const readsEnglish = new URLSearchParams(location.search).has("english");
// Awaited whatever the language, so that nothing renders before the table is there.
await loadTable(() => import("../../english"));
const root = document.getElementById("root");
if (root) {
  createRoot(root).render(
    <StrictMode>
      <LanguageProvider language={readsEnglish ? "en" : "ko"}>
        <Battlefields />
        <Sprites />
      </LanguageProvider>
    </StrictMode>,
  );
}

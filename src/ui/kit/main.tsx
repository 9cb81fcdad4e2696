/*
 * Starts the kit page, waiting for the English tables before the first render so that they are
 * ready.
 */
import "../base.css";
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { prepareEnglish } from "../../language/english-tables";
import { Kit } from "./Kit";

await prepareEnglish();
const root = document.getElementById("root");
if (root) {
  createRoot(root).render(
    <StrictMode>
      <Kit />
    </StrictMode>,
  );
}

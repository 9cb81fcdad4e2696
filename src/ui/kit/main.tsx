import "../base.css";
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { prepareLanguage } from "../../language/translate";
import { Kit } from "./Kit";

await prepareLanguage("en");
const root = document.getElementById("root");
if (root) {
  createRoot(root).render(
    <StrictMode>
      <Kit />
    </StrictMode>,
  );
}

import "../../../ui/base.css";
import "../../../ui/font";
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { Battlefields } from "./Battlefields";
import { Sprites } from "./Sprites";

const root = document.getElementById("root");
if (root) {
  createRoot(root).render(
    <StrictMode>
      <Battlefields />
      <Sprites />
    </StrictMode>,
  );
}

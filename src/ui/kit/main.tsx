import "../base.css";
import { createRoot } from "react-dom/client";
import { glyphs } from "../glyphs";
import { Icon, type IconName } from "../Icon";

const root = document.getElementById("root");
if (root)
  createRoot(root).render(
    <div style={{ display: "grid", gridTemplateColumns: "repeat(10, 1fr)", gap: 12, padding: 20 }}>
      {(Object.keys(glyphs) as IconName[]).map((name) => (
        <div key={name} style={{ textAlign: "center", fontSize: 11 }}>
          <div style={{ display: "flex", gap: 8, justifyContent: "center", alignItems: "center" }}>
            <Icon name={name} size={32} />
            <Icon name={name} />
            <Icon name={name} size={14} />
          </div>
          {name}
        </div>
      ))}
    </div>,
  );

import { memo, useId } from "react";
import type { TankMapId } from "../../../../contracts/tank-battle";
import type { ViewSize } from "../camera";
import { mapPalettes } from "../palettes";
import { CavernBackdrop } from "./CavernBackdrop";
import { FactoryHalls } from "./FactoryHalls";
import { Hills } from "./Hills";
import { OpenSky } from "./OpenSky";

/** What lies behind the field and does not move with it. */
export const Backdrop = memo(({ map, view }: { map: TankMapId; view: ViewSize }) => {
  const id = useId();
  const [skyTop, skyBottom] = mapPalettes[map];
  // The scenery stands in a frame of 1280 × 720 that is stretched to the view.
  const stretch = { x: view.width / 1280, y: view.height / 720 };
  return (
    <g className="tank-backdrop">
      <linearGradient id={id} x2="0" y2="1">
        <stop stopColor={skyTop} />
        <stop offset="0.85" stopColor={skyBottom} />
      </linearGradient>
      <rect {...view} fill={`url(#${id})`} />
      {map !== "cavern" && <OpenSky stretch={stretch} sun={map === "windway" ? "#eef4ff" : "#fff3b8"} />}
      <g transform={`scale(${stretch.x} ${stretch.y})`}>
        {map === "cavern" ? <CavernBackdrop /> : <Hills map={map} />}
        {map === "factory" && <FactoryHalls />}
      </g>
    </g>
  );
});

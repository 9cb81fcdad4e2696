import type { TankMapId } from "../../../contracts/tank-battle";

/** The colours of each battlefield: its sky, its hills, and its ground from the top down with the edge above it. */
export const mapPalettes: Readonly<
  Record<
    TankMapId,
    readonly [
      skyTop: string,
      skyBottom: string,
      farHills: string,
      nearHills: string,
      groundTop: string,
      groundBottom: string,
      edge: string,
    ]
  >
> = {
  plain: ["#8fc3d6", "#e4edd6", "#719ead", "#4c7c85", "#a08457", "#4a3c36", "#aac577"],
  bridge: ["#91c7df", "#edf2d3", "#799fac", "#496c86", "#c1a67b", "#59433c", "#d7c89b"],
  canyon: ["#e9b77d", "#f8e2b0", "#c58c67", "#9d624e", "#c78c52", "#684137", "#f1c47c"],
  mesa: ["#a8ceda", "#f2deba", "#b29b81", "#85755f", "#b3a17e", "#5a5147", "#dacb9c"],
  windway: ["#657daf", "#d1deeb", "#8295b6", "#59698e", "#92a0b7", "#4c5169", "#d3dbe8"],
  cavern: ["#20213d", "#666382", "#454263", "#33334e", "#777083", "#363342", "#baafd3"],
  factory: ["#879aab", "#d4d4bd", "#6d8290", "#526875", "#9ba19f", "#454c54", "#dabd71"],
};

/*
 * Paints a skyline of halls and chimneys in the scenery's 1280 × 720 frame, to go over the hills.
 */
import { mapPalettes } from "../palettes";

const halls =
  "M0 620V500H110V470H150V330H190V470H250V520H330V440H380V520H420V560H520V620Z" +
  "M780 620V540H860V480H960V520H1000V255H1050V520H1090V450H1180V560H1220V620Z";
/**
 * These rectangles lie inside the halls above; moving a hall means moving its windows too.
 */
const windows =
  "M16 530H96V542H16ZM16 556H96V568H16ZM262 548H320V560H262ZM262 574H320V586H262Z" +
  "M872 506H948V518H872ZM872 532H948V544H872ZM1102 478H1168V490H1102ZM1102 504H1168V516H1102Z";

export function FactoryHalls() {
  const [, skyBottom, , nearHills] = mapPalettes.factory;
  // Windows come after the halls, which would otherwise hide them.
  return (
    <g opacity="0.65">
      <path d={halls} fill={nearHills} />
      <path d="M150 360H190M1000 290H1050M1000 312H1050" stroke="#c4645a" strokeWidth="10" />
      <path d={windows} fill="#f2d58a" opacity="0.7" />
      <path d="M110 488H190M330 470H420M860 500H1000M1050 470H1180" stroke={skyBottom} strokeWidth="10" />
    </g>
  );
}

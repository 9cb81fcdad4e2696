/*
 * Builds the scenery of the open maps from two ranges of hills with haze between them. Each map
 * has its outlines in a table, and standing turns one small shape and a list of places into a
 * single path for the near range. Hills looks up the map's entry and colours it from the palette.
 */
import { useId } from "react";
import type { TankMapId } from "../../../../contracts/tank-battle";
import { mapPalettes } from "../palettes";

/**
 * Path data in the scenery's 1280 × 720 frame. Both ranges run down to 720, so that no gap opens
 * below them.
 */
interface Range {
  far: string;
  /** The sides of the far range that the sun lights up, and its snow. */
  light: string;
  near: string;
  /** What stands on the near range. */
  details?: string;
}

/** A row of things of the same outline on a ridge. */
function standing(outline: string, places: readonly (readonly [x: number, y: number])[]): string {
  // The outline must begin with a relative move, since it continues from the place: a fir at 36,
  // 438 becomes "M36 438m-3 4v-8" and so on.
  return places.map(([x, y]) => `M${x} ${y}${outline}`).join("");
}

/**
 * Like the other shapes here, it starts 4 below its place, so that its foot sinks into the ridge.
 */
const roundTree = "m-3 4v-14c-16 2 -20 -14 -10 -20c-2 -14 24 -16 26 -2c12 4 8 22 -8 22v14z";
const fir = "m-3 4v-8h-12l9 -13h-6l12 -20l12 20h-6l9 13h-12v8z";
const cactus = "m-4 4v-18h-8v-14h5v9h3v-18h8v24h3v-11h5v16h-8v12z";
/**
 * Closing the mast returns to its foot, from where the next move climbs to the hub, 58 above the
 * place. Each closed blade returns to the hub, so "m0 0" starts the next one there.
 */
const turbine = "m-3 4l2 -62h2l2 62zm3 -62l-4 -40l7 2zm0 0l36 18l-6 4zm0 0l-32 24l1 -7z";

/**
 * Shared by plain, which adds trees, and factory, which leaves the ridge bare.
 */
const rolling: Range = {
  far: "M0 430C90 405 140 330 230 320C310 312 360 400 440 395C540 388 590 252 690 250C780 250 830 372 920 378C1000 383 1060 300 1130 300C1200 300 1240 350 1280 372V720H0Z",
  light:
    "M690 250C780 250 830 372 920 378C850 420 800 400 770 350C750 310 730 270 690 250ZM230 320C310 312 360 400 440 395C380 430 330 410 300 370C280 345 260 325 230 320ZM1130 300C1200 300 1240 350 1280 372V440C1230 420 1200 370 1130 300Z",
  near: "M0 520C110 440 230 430 340 480C450 530 540 470 660 455C800 438 880 520 1000 500C1110 482 1180 430 1280 440V720H0Z",
};

/**
 * The cavern has a backdrop of its own. Any other map added to TankMapId fails to compile until it
 * has an entry in ranges.
 */
type OpenMap = Exclude<TankMapId, "cavern">;

/**
 * The places in details follow the near outline by hand: the windway ridge peaks at 160, 450 and
 * its turbine stands at 160, 452. Whoever reshapes a ridge must move them as well.
 */
const ranges: Readonly<Record<OpenMap, Range>> = {
  plain: {
    ...rolling,
    details: standing(roundTree, [
      [96, 464],
      [128, 454],
      [250, 452],
      [590, 467],
      [626, 462],
      [664, 458],
      [1100, 478],
      [1190, 450],
      [1226, 444],
    ]),
  },
  factory: rolling,
  bridge: {
    far: "M0 400L90 320L150 360L260 240L350 350L430 310L540 420L640 440L760 400L850 300L920 340L1030 228L1130 350L1200 310L1280 380V720H0Z",
    light:
      "M260 240L350 350L330 430L280 330ZM1030 228L1130 350L1110 450L1050 330ZM850 300L920 340L910 410L866 350Z",
    near: "M0 440L150 430L210 470H1060L1130 420L1280 410V720H1090L1070 500H1010V720H990V560A55 55 0 0 0 880 560V720H860V560A55 55 0 0 0 750 560V720H730V560A55 55 0 0 0 620 560V720H600V560A55 55 0 0 0 490 560V720H470V560A55 55 0 0 0 360 560V720H340V560A55 55 0 0 0 230 560V720H0Z",
    details: standing(fir, [
      [36, 438],
      [70, 436],
      [112, 433],
      [1170, 417],
      [1206, 414],
      [1250, 411],
    ]),
  },
  canyon: {
    far: "M0 420L62 410L84 330L208 326L232 405L330 415L352 300L374 290H468L490 300L512 412L640 425L700 420L718 262L738 250H798L818 264L838 420L960 430L985 350H1120L1146 425L1280 432V720H0Z",
    light:
      "M160 328L208 326L232 405L180 412ZM430 290H468L490 300L512 412L450 416ZM774 250H798L818 264L838 420L786 420ZM1070 350H1120L1146 425L1086 428Z",
    near: "M0 470L90 462L110 390L250 384L280 470L420 500L600 520L760 505L905 515L930 425L1010 418L1090 420L1115 500L1280 490V720H0Z",
    details: standing(cactus, [
      [380, 492],
      [560, 515],
      [824, 510],
      [1210, 494],
    ]),
  },
  mesa: {
    far: "M0 400H150L190 330H470L520 390L640 400L700 300L720 262H930L960 300L1020 392H1280V720H0Z",
    light: "M410 330H470L520 390L446 392ZM872 262H930L960 300L1020 392L900 396Z",
    near: "M0 500L120 495L170 440H380L440 505L660 520L860 515L910 455H1180L1230 500L1280 505V720H0Z",
    details: standing(cactus, [
      [60, 498],
      [520, 512],
      [600, 516],
      [780, 517],
    ]),
  },
  windway: {
    far: "M0 420L110 300L170 350L290 232L400 372L470 330L560 400L700 250L790 350L860 310L960 400L1090 236L1190 360L1280 320V720H0Z",
    light:
      "M290 232L330 283L306 276L288 296L268 254ZM700 250L748 303L722 296L702 318L668 284ZM1090 236L1132 288L1108 280L1088 304L1062 270ZM110 300L138 328L112 326L92 320Z",
    near: "M0 540L160 450L300 520L460 430L640 530L820 440L1000 540L1130 470L1280 530V720H0Z",
    details: standing(turbine, [
      [160, 452],
      [460, 432],
      [820, 442],
      [1130, 472],
    ]),
  },
};

export function Hills({ map }: { map: OpenMap }) {
  const haze = useId();
  const [, skyBottom, farHills, nearHills] = mapPalettes[map];
  // Without details the last path has no data and draws nothing.
  const { far, light, near, details } = ranges[map];
  // The haze lies over the far range and under the near one. It thickens from clear at 330 to 0.75
  // at 720, about 0.375 halfway, so distant hills fade towards their feet.
  return (
    <>
      <g opacity="0.5">
        <path d={far} fill={farHills} />
        <path d={light} fill={skyBottom} opacity="0.5" />
      </g>
      <linearGradient id={haze} x2="0" y2="1">
        <stop stopColor={skyBottom} stopOpacity="0" />
        <stop offset="1" stopColor={skyBottom} stopOpacity="0.75" />
      </linearGradient>
      <path d="M0 330H1280V720H0Z" fill={`url(#${haze})`} />
      <g fill={nearHills} opacity="0.35">
        <path d={near} />
        <path d={details} />
      </g>
    </>
  );
}

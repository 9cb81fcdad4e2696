import { Impact } from "./Impact";
import type { Scene } from "./scene";

/** How long an impact can be seen. */
const fadingMs = 650;

/** The latest impacts, until they have faded. */
export function Impacts({ scene }: { scene: Scene }) {
  return scene.impacts.map((impact) => {
    const { index, age, path } = impact;
    if (age >= fadingMs || !path.impact) return null;
    return <Impact key={index} {...impact} game={scene.game} place={path.impact} share={age / fadingMs} />;
  });
}

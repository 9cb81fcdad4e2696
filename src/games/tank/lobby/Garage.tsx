import "./Garage.css";
import { useTranslate } from "../../../language/useTranslate";
import { randomTankPool } from "../engine/tank-kinds";
import { TankGarageCard } from "./TankGarageCard";

/**
 * Shows one card for each tank in the random pool, in the pool's order; choosing is left to the
 * cards themselves.
 */
export function Garage() {
  const t = useTranslate();
  return (
    <section className="tank-garage" aria-label={t("탱크 선택")}>
      {randomTankPool.map((tank) => (
        <TankGarageCard key={tank} tank={tank} />
      ))}
    </section>
  );
}

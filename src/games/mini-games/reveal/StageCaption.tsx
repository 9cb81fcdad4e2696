import "./StageCaption.css";

/** What is going on, with three dots that say that it goes on. */
export function StageCaption({ text }: { text: string }) {
  return (
    <p className="mini-game-stage-caption">
      {text}
      <span aria-hidden="true">
        <i />
        <i />
        <i />
      </span>
    </p>
  );
}

import "./ImageSteps.css";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";

interface ImageStepsProps {
  index: number;
  count: number;
  onSelect: (index: number) => void;
}

/** The ways to the images before and after, over both edges of the one that shows. */
export function ImageSteps({ index, count, onSelect }: ImageStepsProps) {
  const t = useTranslate();
  return (
    <>
      <IconButton
        className="image-steps image-steps-previous"
        icon="chevron-right"
        label={t("이전 이미지")}
        disabled={index === 0}
        onClick={() => onSelect(index - 1)}
      />
      <IconButton
        className="image-steps"
        icon="chevron-right"
        label={t("다음 이미지")}
        disabled={index === count - 1}
        onClick={() => onSelect(index + 1)}
      />
    </>
  );
}

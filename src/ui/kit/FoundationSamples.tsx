/*
 * Shows the colours and the icons that the widgets are built from. Colours come from the list of
 * names here, icons from the keys of glyphs, so a new glyph turns up by itself while a new colour
 * has to be added by hand.
 */
import { glyphs } from "../glyphs";
import { Icon, type IconName } from "../Icon";
import { Sample, Section } from "./Sample";

/**
 * Each name is read as a custom property, "line" as var(--line); one that the styles don't define
 * leaves its swatch without colour. The first name of a row is also its key, so no two rows may
 * begin alike.
 */
const colours = [
  ["surface", "surface-raised", "surface-sunken", "surface-hover", "surface-active"],
  ["rail", "rail-hover", "rail-active", "rail-text", "rail-text-muted"],
  ["line", "line-strong", "line-control", "text", "text-muted"],
  ["accent", "accent-hover", "accent-soft", "mention"],
  ["danger", "danger-soft", "warning", "warning-soft", "success", "success-soft"],
  ["presence-active", "presence-away", "presence-offline"],
];

export function FoundationSamples() {
  // The middle icon passes no size, so the heading's 18 holds only as long as that is Icon's
  // default.
  return (
    <Section title="Foundations">
      <Sample name="Colours" wide>
        {colours.map((group) => (
          <div key={group[0]} className="kit-line">
            {group.map((name) => (
              <span key={name} className="kit-colour">
                <span style={{ background: `var(--${name})` }} />
                {name}
              </span>
            ))}
          </div>
        ))}
      </Sample>
      <Sample name="Icons at 24, 18 and 14" wide>
        <div className="kit-icons">
          {(Object.keys(glyphs) as IconName[]).map((name) => (
            <div key={name}>
              <span className="kit-line">
                <Icon name={name} size={24} />
                <Icon name={name} />
                <Icon name={name} size={14} />
              </span>
              {name}
            </div>
          ))}
        </div>
      </Sample>
    </Section>
  );
}

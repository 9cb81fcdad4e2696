/** A cookie that nobody has opened yet. */
export function FortuneCookie() {
  // Later paths are painted over earlier ones, so the outlined body has to come first and the
  // crease last. The crease is an open line and needs `fill="none"`, or the area it spans would be
  // filled. Screen readers skip the drawing.
  return (
    <svg className="fortune-cookie" viewBox="0 0 88 68" aria-hidden="true" strokeLinejoin="round">
      <path
        fill="#eab567"
        stroke="#2b303d"
        strokeWidth={2.4}
        d="M3 40C1 14 23 0 47 4C71 7 87 24 85 46C84 60 73 68 65 66C55 65 51 54 46 47C42 54 36 66 22 66C11 67 4 56 3 40Z"
      />
      <path
        fill="#cf9145"
        d="M46 47C51 54 55 64 65 65C73 67 83 60 84 46C84 38 82 31 79 26C80 42 74 54 66 54C58 54 52 48 46 47Z"
      />
      <path fill="#f7d69a" d="M9 38C9 22 25 11 43 10C27 16 17 26 16 40C16 46 10 46 9 38Z" />
      <path
        fill="none"
        stroke="#b67a36"
        strokeWidth={2.6}
        strokeLinecap="round"
        d="M46 47C43 32 35 24 23 19"
      />
    </svg>
  );
}

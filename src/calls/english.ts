export const english = {
  "다시 시도": "Try again",
  마이크: "Microphone",
  카메라: "Camera",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}

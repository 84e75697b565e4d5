export type TemperatureUnit = 'celsius' | 'fahrenheit';
/** Names the system of units that vibration is shown in: millimetres or inches per second. */
export type LengthUnit = 'mm' | 'inch';

export const temperatureUnitSymbols: Record<TemperatureUnit, string> = { celsius: '°C', fahrenheit: '°F' };

export const celsiusToFahrenheit = (celsius: number) => (9 * celsius) / 5 + 32;
export const metersToInches = (meters: number) => meters / 0.0254;
export const metersToMillimeters = (meters: number) => meters * 1000;
export const metersToFeet = (meters: number) => meters * 3.28084;

// Thresholds are stored in m/s. Inches are shown by a rounded factor and read by the exact one.
export const thresholdToInches = (threshold: number) => threshold * 39.37;
export const thresholdFromInches = (inches: number) => inches * 0.0254;
export const thresholdToMillimeters = (threshold: number) => threshold * 1000;
export const thresholdFromMillimeters = (millimeters: number) => millimeters * 0.001;

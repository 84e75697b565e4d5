/*
 * Renders ModelStatusList with real measurement features in metric and imperial units and compares
 * the text of the list items, order included.
 */
import { t } from 'i18next';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { AppContext, type AppContextValue } from '#src/context/app-context';
import { buildMeasurementFeatures } from '#src/model/measurement-features';
import { ModelStatusList } from './model-status-list';

test.each([
  ['mm', 'celsius', '4.50 mm/s', '20.0 °C'],
  ['inch', 'fahrenheit', '0.177 inch/s', '68.0 °F'],
] as const)(
  'values are told in %s and %s, in a fixed order',
  async (lengthUnit, temperatureUnit, velocity, degrees) => {
    // The keys are in another order than the expected items, so the order must come from the
    // component. The velocity is stored in m/s: 0.0045 is 4.50 mm/s, or 0.0045 / 0.0254 = 0.177
    // inch/s.
    const modelStatus = {
      TEMPERATURE_ML: { value: 20 },
      VIBRATION_ML: { value: Number.NaN },
      VIBRATION_ISO: { value: 0.0045 },
    };
    const features = buildMeasurementFeatures({ lengthUnit, temperatureUnit }, t);
    const { container } = await render(
      <AppContext value={{ features } as AppContextValue}>
        <ModelStatusList modelStatus={modelStatus} />
      </AppContext>,
    );
    // Trimming removes the space that a NaN value leaves at the end of its sentence.
    expect([...container.querySelectorAll('li')].map((item) => item.textContent.trim())).toEqual([
      `Class vibration threshold detected at ${velocity}`,
      'Total vibration ML detected at',
      `Temperature ML detected at ${degrees}`,
    ]);
  },
);

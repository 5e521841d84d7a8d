"""The places behind the figures, by country, and what they are built of."""

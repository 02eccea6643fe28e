// The products of this game in the app stores.
#pragma once

#include <string>

#include "rules/Table.h"

namespace rules {

struct Product {
    std::string productId;
    std::string productName;
    double price = 0;  // the list price; the store may charge another one, in the buyer's currency
    std::string currency;
    int goldCount = 0;
    void read(Row& row) {
        row("productId", productId)("productName", productName)("price", price)("currency", currency)("goldCount", goldCount);
    }
};

// Returns the table that `Channel::product` names; nullptr if it is unknown.
const Table<Product>* getProducts(const std::string& table);

// Returns the row of a product key in that table; nullptr if there is none. Product keys are the same for all stores.
const Product* getProduct(const std::string& table, int productKey);

}  // namespace rules
